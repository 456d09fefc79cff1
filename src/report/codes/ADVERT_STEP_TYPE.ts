// Written by report/codes.mjs. Do not edit.
export const ADVERT_STEP_TYPE_1 = 1;
export const ADVERT_STEP_TYPE_2 = 2;
export const ADVERT_STEP_TYPE_3 = 3;
export const ADVERT_STEP_TYPE_4 = 4;
export const ADVERT_STEP_TYPE_5 = 5;
export const ADVERT_STEP_TYPE_6 = 6;
