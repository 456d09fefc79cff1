// Written by report/codes.mjs. Do not edit.
export const BUILD_TYPE_0 = 0;
export const BUILD_TYPE_1 = 1;
export const BUILD_TYPE_2 = 2;
