// Written by report/codes.mjs. Do not edit.
export const RANK_OPTION_TYPE_0 = 0;
export const RANK_OPTION_TYPE_1 = 1;
export const RANK_OPTION_TYPE_2 = 2;
export const RANK_OPTION_TYPE_3 = 3;
