// Written by report/codes.mjs. Do not edit.
export const PUSH_RESULT_TYPE_0 = 0;
export const PUSH_RESULT_TYPE_1 = 1;
export const PUSH_RESULT_TYPE_2 = 2;
export const PUSH_RESULT_TYPE_3 = 3;
export const PUSH_RESULT_TYPE_4 = 4;
