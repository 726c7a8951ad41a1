import type { Match, SportName } from "../sports/matches.ts";

/** What a whole game brings on average, and how far single games stray from it. */
const usual: Record<SportName, { total: number; totalSpread: number; marginSpread: number }> = {
  Basketball: { total: 228, totalSpread: 18, marginSpread: 14 },
  "American Football": { total: 45, totalSpread: 12, marginSpread: 13 },
  Baseball: { total: 8.6, totalSpread: 4, marginSpread: 3.9 },
  "Ice Hockey": { total: 6.3, totalSpread: 2.4, marginSpread: 2.5 },
};

/** What the odds makers think of a match: by how much the home team is better, and how many points more than usual. */
export type Opinion = { homeEdge: number; extraPoints: number };

/** How likely things are, from the score and the time left. */
export type Outlook = {
  /** The home team's lead and the points of both at the end, as far as one can tell. */
  margin: number;
  points: number;
  /** That the home team ends more than so many points ahead. */
  homeBy: (points: number) => number;
  /** That both together score more than so many points. */
  totalOver: (points: number) => number;
  /** That regular time ends so. */
  endsLevel: () => number;
};

/** The share of a normal distribution below a value, as near as odds need it. */
const below = (value: number) => 1 / (1 + Math.exp(-1.702 * value));

export function outlookOf({ sport, left, details }: Match, { homeEdge, extraPoints }: Opinion): Outlook {
  const { total, totalSpread, marginSpread } = usual[sport];
  const { home_score, away_score } = details;
  const margin = home_score - away_score + homeEdge * left;
  const points = home_score + away_score + (total + extraPoints) * left;
  // Overtime, when nothing of the regular time is left, can still turn a game.
  const uncertainty = Math.sqrt(Math.max(left, 0.01));
  const homeBy = (lead: number) => below((margin - lead) / (marginSpread * uncertainty));
  return {
    margin,
    points,
    homeBy,
    totalOver: (line) => below((points - line) / (totalSpread * uncertainty)),
    endsLevel: () => (left > 0 ? homeBy(-0.5) - homeBy(0.5) : 1),
  };
}

export const usualTotal = (sport: SportName) => usual[sport].total;
export const usualMargin = (sport: SportName) => usual[sport].marginSpread;
