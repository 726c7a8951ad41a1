import { aTeam } from "../../sports/sportsbook/fixtures";
import { addSelection } from "./selections/selections";
import { initialState, type SbkBetSlipState, type SelectionInput } from "./slip";
import { changeStake } from "./stakes/bets";
import { BetIds, BetTypes } from "./vocabulary";

type Sample = {
  id: string;
  eventId?: string;
  marketId?: string;
  odds?: number;
  status?: string;
  published?: boolean;
  is_sgp_enabled?: boolean;
};

/** An option with its market and event, as an odds button gives them to the slip. */
export function aSelection({
  id,
  eventId = "100",
  marketId = `${id}0`,
  odds = 2,
  status = "OPENED",
  published = true,
  is_sgp_enabled = true,
}: Sample): SelectionInput {
  return {
    option: { id, description: id, odds, originalOdds: odds, marketId, optionType: { code: "HOME" }, status },
    market: {
      id: marketId,
      description: "Winner",
      eventId,
      marketType: { code: "RESULT" },
      isMicroMarket: false,
      published,
    },
    event: {
      id: eventId,
      start_time: 0,
      status: "NOTSTARTED",
      is_sgp_enabled,
      sport: { id: "1", name: "Basketball" },
      home_team: aTeam("1", "Kings"),
      away_team: aTeam("2", "Bulls"),
    },
  };
}

/** A slip with these selections, and what else is different from an empty one. */
export const aSlip = (samples: Sample[], changes: Partial<SbkBetSlipState> = {}): SbkBetSlipState => ({
  ...samples.map(aSelection).reduce(addSelection, initialState),
  ...changes,
});

/** The same slip with a stake on a single bet, or on the combination. */
export const withStake = (state: SbkBetSlipState, betId: string, stake: number) =>
  changeStake(state, betId, stake, `${stake}`, betId === BetIds.COMBO ? BetTypes.Combo : BetTypes.Single);
