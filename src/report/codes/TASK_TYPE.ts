// Written by report/codes.mjs. Do not edit.
export const TASK_TYPE_0 = 0;
export const TASK_TYPE_1 = 1;
export const TASK_TYPE_2 = 2;
export const TASK_TYPE_3 = 3;
export const TASK_TYPE_4 = 4;
export const TASK_TYPE_5 = 5;
export const TASK_TYPE_6 = 6;
