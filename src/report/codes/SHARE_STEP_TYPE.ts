// Written by report/codes.mjs. Do not edit.
export const SHARE_STEP_TYPE_0 = 0;
export const SHARE_STEP_TYPE_1 = 1;
export const SHARE_STEP_TYPE_3 = 3;
