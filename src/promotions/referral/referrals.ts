// No service tells yet what has become of the invitations. Until one does, the screens that show it are reached by name only.

export const summary = { settled: "0", earned: "$0" };

export const activeReferrals = [{ name: "Alex", status: "In progress" }];

export type Referral = {
  from: string;
  awardedOn: string;
  /** In whole dollars. */
  amount: string;
  status: "settled" | "expired";
};

export const referralHistory: Referral[] = [
  { from: "Alex", awardedOn: "10/30/24", amount: "25", status: "settled" },
  { from: "Sam", awardedOn: "10/30/24", amount: "25", status: "expired" },
];
