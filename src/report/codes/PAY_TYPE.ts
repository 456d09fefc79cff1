// Written by report/codes.mjs. Do not edit.
export const PAY_TYPE_0 = 0;
export const PAY_TYPE_1002 = 1002;
export const PAY_TYPE_3001 = 3001;
