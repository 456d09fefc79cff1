// Written by report/codes.mjs. Do not edit.
export const TASK_OPTION_TYPE_0 = 0;
export const TASK_OPTION_TYPE_1 = 1;
export const TASK_OPTION_TYPE_2 = 2;
