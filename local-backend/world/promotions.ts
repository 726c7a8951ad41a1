/** One promotion: a document for its card, a page, and for some an offer of the bonus engine under the same slug. */
export type Promotion = {
  slug: string;
  title: string;
  description: string;
  callToAction: string;
  /** The colour of its picture. */
  color: string;
  /** Only for users whom the bonus engine lists. */
  isSegmented: boolean;
  forDepositorsOnly: boolean;
  forBonusHoldersOnly: boolean;
  excludedStates: string[];
  /** What a deposit brings on top, in percent up to an amount of dollars. */
  match?: { percentage: number; maxAmount: number };
};

const aPromotion = (
  wish: Pick<Promotion, "slug" | "title" | "description" | "color"> & Partial<Promotion>,
): Promotion => ({
  callToAction: "",
  isSegmented: false,
  forDepositorsOnly: false,
  forBonusHoldersOnly: false,
  excludedStates: [],
  ...wish,
});

export const promotions: Promotion[] = [
  aPromotion({
    slug: "match100",
    title: "Your deposit, doubled",
    description: "We match your next deposit up to $100.",
    callToAction: "Deposit now",
    color: "#7A0BA0",
    match: { percentage: 100, maxAmount: 100 },
  }),
  aPromotion({
    slug: "spring",
    title: "Spring streak",
    description: "Three entries in a week bring $10 in Kivo Bucks.",
    color: "#0B6E5A",
    isSegmented: true,
  }),
  aPromotion({
    slug: "comeback",
    title: "Welcome back boost",
    description: "A better line on one pick every day.",
    color: "#1E4FA8",
    forDepositorsOnly: true,
  }),
  aPromotion({
    slug: "playthrough",
    title: "Double play-through",
    description: "Play-through cash counts twice this weekend.",
    color: "#A8461E",
    forDepositorsOnly: true,
    forBonusHoldersOnly: true,
  }),
  aPromotion({
    slug: "not-in-ohio",
    title: "East coast special",
    description: "One free pick for every game on the coast.",
    color: "#8A1238",
    excludedStates: ["OH", "CO"],
  }),
];
