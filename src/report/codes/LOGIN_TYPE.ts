// Written by report/codes.mjs. Do not edit.
export const LOGIN_TYPE_0 = 0;
export const LOGIN_TYPE_1 = 1;
