import { defaultUserSettings } from "../../../session/account/userSettings";
import type { generateBetsPayload } from "../placing/betsPayload";
import type { StakeConstraints } from "../stakeConstraints";

// Test code: a simulated sportsbook service, which calculates same-game odds and accepts or rejects bets.

export type SentBet = ReturnType<typeof generateBetsPayload>["bets"][number];

export type ServiceOption = {
  id: string;
  eventId: string;
  marketId: string;
  odds: number;
  status: string;
  published: boolean;
};

/** The service's state. Tests change it directly. */
export const service = {
  options: [] as ServiceOption[],
  /** How requests for same-game odds are answered. */
  sameGameOdds: "fine" as "fine" | "slow" | "failing",
  /** Same-game combinations pay less than others by this factor. */
  sameGameFactor: 0.85,
  settings: defaultUserSettings,
  constraints: { walletCashBalance: 0, walletKivoBucksBalance: 0, limits: [] } as StakeConstraints,
  /** The bets in the last accepted request. */
  acceptedBets: [] as SentBet[],
};

export const getOption = (id: string) => service.options.find((option) => option.id === id) as ServiceOption;
export const isOffered = ({ status, published }: ServiceOption) => status === "OPENED" && published;

/** Rounds the decimal notation: 1.005 to 1.01, although its binary value is below that. */
export const roundOdds = (odds: number) => Math.round(Number(`${odds}e2`)) / 100;

/** Returns the odds of one option, or the common odds of several options of one event. Undefined if they exclude each other. */
export function getOdds(optionIds: readonly string[]) {
  const options = optionIds.map(getOption);
  const [first, ...others] = options;
  if (!first || !others.length) return first?.odds;
  const marketIds = new Set(options.map(({ marketId }) => marketId));
  // Two options of one market can't both win.
  if (marketIds.size < options.length) return undefined;
  return roundOdds(others.reduce((odds, option) => odds * option.odds, service.sameGameFactor * first.odds));
}

type Stake = { stake: number; isKivoBucks: boolean };

const sumStakes = (stakes: readonly Stake[]) => stakes.reduce((total, { stake }) => total + stake, 0);

/** Whether the user's balances and limits allow these stakes. */
export function areStakesAllowed(stakes: readonly Stake[]) {
  const { walletCashBalance, walletKivoBucksBalance, limits } = service.constraints;
  // A limit of 0 is none.
  const getLimit = (type: string) => limits.find((limit) => limit.type === type)?.amount || Number.POSITIVE_INFINITY;
  const amounts = stakes.map(({ stake }) => stake);
  return (
    sumStakes(stakes.filter(({ isKivoBucks }) => !isKivoBucks)) <= walletCashBalance &&
    sumStakes(stakes.filter(({ isKivoBucks }) => isKivoBucks)) <= walletKivoBucksBalance &&
    Math.max(...amounts) <= getLimit("SINGLE_WAGER") &&
    Math.min(...amounts) >= 1 &&
    sumStakes(stakes) <= getLimit("WAGER")
  );
}

/** Whether the user's settings allow a bet at the offered odds, although other odds were requested. */
function areOddsAccepted(requested: number, offered = 0) {
  const { accept_multiplier_changes: accepted } = service.settings;
  if (requested === offered || (offered && accepted === "ALL")) return true;
  return accepted === "HIGHER" && offered > requested;
}

const reject = (code: string) => Response.json({ message: code, error_codes: [code] }, { status: 422 });

/** Accepts all bets, or none of them. */
function acceptBets(bets: SentBet[]) {
  const stakes = bets.map((bet) => ({ stake: bet.stake_per_line, isKivoBucks: bet.use_free_money }));
  if (!areStakesAllowed(stakes)) return reject("too much");
  for (const { selections } of bets) {
    const legs = selections.flatMap(({ parts }) => parts);
    for (const { odds, fixture_id } of legs) {
      const legsOfEvent = legs.filter((leg) => leg.fixture_id === fixture_id);
      // If an event has several legs, the request repeats their common odds in each of them.
      const currentOdds = getOdds(legsOfEvent.map((leg) => leg.winner_id));
      if (!areOddsAccepted(odds, currentOdds)) return reject("odds moved");
    }
    if (!legs.every(({ winner_id }) => isOffered(getOption(winner_id)))) return reject("closed");
  }
  service.acceptedBets = bets;
  return Response.json({ data: bets.map((_, index) => ({ id: `P${index}` })) });
}

async function calculateSameGameOdds(bets: { side_bet_option_id: string }[]) {
  const odds = getOdds(bets.map((bet) => bet.side_bet_option_id));
  if (service.sameGameOdds === "failing") return reject("sgp_temporarily_unavailable");
  // Longer than the slip waits for these odds. Meanwhile its other bets can be placed, and the odds may change again.
  if (service.sameGameOdds === "slow") await new Promise((resolve) => setTimeout(resolve, 4000));
  return odds ? Response.json({ data: { odds } }) : reject("conflicting_selections");
}

globalThis.fetch = (async (address: string, { body }: RequestInit) => {
  const { bets } = JSON.parse(String(body));
  return address.endsWith("/auth/bet") ? acceptBets(bets) : calculateSameGameOdds(bets);
}) as never;
