// Written by report/codes.mjs. Do not edit.
export const PACKAGE_TYPE_0 = 0;
export const PACKAGE_TYPE_1 = 1;
