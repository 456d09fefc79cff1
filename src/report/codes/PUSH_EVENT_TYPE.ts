// Written by report/codes.mjs. Do not edit.
export const PUSH_EVENT_TYPE_1 = 1;
export const PUSH_EVENT_TYPE_2 = 2;
