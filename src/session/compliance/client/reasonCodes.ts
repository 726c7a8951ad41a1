/** Why a place is asked for, as the compliance service numbers it. */
export const ReasonCode = { LOGIN: "1", PRE_WAGER: "2", IP_CHANGE: "4" } as const;

export type ReasonCode = (typeof ReasonCode)[keyof typeof ReasonCode];
