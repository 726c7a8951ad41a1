/** A promotion has a document for its card, a page, and sometimes an offer in the bonus engine with the same slug. */
export type Promotion = {
  slug: string;
  title: string;
  description: string;
  /** The user's steps, in order. */
  steps: string[];
  callToAction: string;
  /** The picture's colour. */
  color: string;
  /** Whether users see it only if the bonus engine (`services/bonus`) lists it for them. */
  isSegmented: boolean;
  forDepositorsOnly: boolean;
  forBonusHoldersOnly: boolean;
  excludedStates: string[];
  /** A bonus for the next deposit: a percentage of it, up to an amount in dollars. */
  depositMatch?: { percentage: number; maxAmount: number };
};

const aPromotion = (
  changes: Pick<Promotion, "slug" | "title" | "description" | "steps" | "color"> & Partial<Promotion>,
): Promotion => ({
  callToAction: "",
  isSegmented: false,
  forDepositorsOnly: false,
  forBonusHoldersOnly: false,
  excludedStates: [],
  ...changes,
});

export const promotions: Promotion[] = [
  aPromotion({
    slug: "match100",
    title: "Your deposit, doubled",
    description: "We match your next deposit up to $100.",
    steps: [
      "Press Deposit now and choose an amount.",
      "We add the same amount again, up to $100.",
      "Play it once, and what you win with it is yours.",
    ],
    callToAction: "Deposit now",
    color: "#7A0BA0",
    isSegmented: true, // so that it disappears once the user has had it
    depositMatch: { percentage: 100, maxAmount: 100 },
  }),
  aPromotion({
    slug: "streak",
    title: "Three-day streak",
    description: "Three entries in a week bring $10 in Kivo Bucks.",
    steps: [
      "Place an entry on three days of one week.",
      "Win or lose, each of them counts.",
      "On Monday $10 in Kivo Bucks are in your wallet.",
    ],
    color: "#0B6E5A",
    isSegmented: true,
  }),
  aPromotion({
    slug: "comeback",
    title: "Welcome back boost",
    description: "Better lines on some players every day.",
    steps: [
      "Look for a discounted player in the lobby.",
      "His line is easier to beat than usual.",
      "Take him into your entry: up to two fit.",
    ],
    color: "#1E4FA8",
    forDepositorsOnly: true,
  }),
  aPromotion({
    slug: "playthrough",
    title: "Double play-through",
    description: "Play-through cash counts twice this weekend.",
    steps: [
      "Play with your play-through cash from Friday to Sunday.",
      "Each dollar counts as two.",
      "What has been played through can be withdrawn.",
    ],
    color: "#A8461E",
    forDepositorsOnly: true,
    forBonusHoldersOnly: true,
  }),
  aPromotion({
    slug: "not-in-ohio",
    title: "East coast special",
    description: "A tie doesn't cost you your entry.",
    steps: [
      "Choose a game on the east coast.",
      "Add your picks as always.",
      "If a player only ties his line, we leave him out.",
    ],
    color: "#8A1238",
    excludedStates: ["OH", "CO"],
  }),
];
