// Written by report/codes.mjs. Do not edit.
export const LOGIN_STEP_TYPE_0 = 0;
export const LOGIN_STEP_TYPE_1 = 1;
export const LOGIN_STEP_TYPE_2 = 2;
export const LOGIN_STEP_TYPE_3 = 3;
export const LOGIN_STEP_TYPE_4 = 4;
export const LOGIN_STEP_TYPE_5 = 5;
export const LOGIN_STEP_TYPE_6 = 6;
export const LOGIN_STEP_TYPE_7 = 7;
export const LOGIN_STEP_TYPE_8 = 8;
export const LOGIN_STEP_TYPE_9 = 9;
