/** counters of how often it has shown by itself on a day */
export const DailyTimes = { BOARD: 'act_makeup_board_open', PASS: 'act_makeup_passport_open' } as const;
