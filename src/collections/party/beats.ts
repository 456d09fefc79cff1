/** Seconds of a beat in the party's music, to which lights and dancers move. */
export const BEAT = { day: 45 / 96, night: 54 / 96 } as const;
