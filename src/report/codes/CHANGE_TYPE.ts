// Written by report/codes.mjs. Do not edit.
export const CHANGE_TYPE_0 = 0;
export const CHANGE_TYPE_1 = 1;
