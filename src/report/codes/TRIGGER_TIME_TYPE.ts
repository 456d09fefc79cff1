// Written by report/codes.mjs. Do not edit.
export const TRIGGER_TIME_TYPE_0 = 0;
export const TRIGGER_TIME_TYPE_1 = 1;
export const TRIGGER_TIME_TYPE_2 = 2;
export const TRIGGER_TIME_TYPE_3 = 3;
export const TRIGGER_TIME_TYPE_4 = 4;
export const TRIGGER_TIME_TYPE_5 = 5;
export const TRIGGER_TIME_TYPE_10 = 10;
export const TRIGGER_TIME_TYPE_11 = 11;
export const TRIGGER_TIME_TYPE_12 = 12;
export const TRIGGER_TIME_TYPE_13 = 13;
export const TRIGGER_TIME_TYPE_14 = 14;
export const TRIGGER_TIME_TYPE_15 = 15;
export const TRIGGER_TIME_TYPE_16 = 16;
