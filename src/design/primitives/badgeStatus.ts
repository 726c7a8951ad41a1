/** How an entry or a bet stands. */
export const BadgeStatus = {
  Open: "open",
  Live: "live",
  Voided: "voided",
  Won: "won",
  Lost: "lost",
  Refunded: "refunded",
} as const;

export type BadgeStatus = (typeof BadgeStatus)[keyof typeof BadgeStatus];
