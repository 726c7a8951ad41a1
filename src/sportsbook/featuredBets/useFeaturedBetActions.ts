import { useShallow } from "zustand/react/shallow";
import { useStableSelector } from "../../foundation/stores/storeUpdates";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { generateSgpOddsId, isOptionSuspended, roundToTwoDecimals } from "../betslip/calculations";
import type { PlacedBetEvent, PlacedBetSelection } from "../betslip/placedBets";
import { readPrices } from "../betslip/price";
import type { SbkBetSlipState, SelectionInput } from "../betslip/slip";
import { toSelectionInput, useAddSelectionErrors } from "../betslip/useSelectionActions";
import { useMarketCacheStore } from "../markets/marketCache";
import { isPublished } from "../markets/marketSelectors";
import { type FeaturedBet, getLegs } from "./featuredBets";

type MarketCache = ReturnType<typeof useMarketCacheStore.getState>;

function withLiveLeg(leg: PlacedBetSelection, cache: MarketCache): PlacedBetSelection {
  const { odds = leg.odds, status = leg.option.status } = cache.options.get(leg.option.id) ?? {};
  const published = isPublished(leg.market, cache);
  const isSame = odds === leg.odds && status === leg.option.status && published === leg.market.published;
  return isSame ? leg : { ...leg, odds, option: { ...leg.option, status }, market: { ...leg.market, published } };
}

type SgpOdds = Record<string, number>;

/** Multiplies the prices of all events. Several selections of one event have a common price. */
function getTotalOdds(events: readonly PlacedBetEvent[], sgpOdds: SgpOdds) {
  const getPrice = ({ id, selections: [first, ...others] }: PlacedBetEvent) =>
    (others.length ? sgpOdds[id] : first?.odds) ?? 1;
  return roundToTwoDecimals(events.map(getPrice).reduce((product, odds) => product * odds, 1));
}

/** Returns the bet with live prices and states, or the same object if nothing has changed. */
function withLiveValues(bet: FeaturedBet, cache: MarketCache): FeaturedBet {
  const events = bet.events.map((event) => ({
    ...event,
    selections: event.selections.map((leg) => withLiveLeg(leg, cache)),
  }));
  const before = getLegs(bet);
  const now = getLegs({ events });
  if (now.every((leg, index) => leg === before[index])) return bet;
  const hasMoved = now.some(({ odds }, index) => odds !== before[index]?.odds);
  const { total_odds, sgp_odds = {} } = bet.odds;
  return { ...bet, events, odds: { sgp_odds, total_odds: hasMoved ? getTotalOdds(events, sgp_odds) : total_odds } };
}

/** The bet with its live prices. */
export const useLiveBet = (bet: FeaturedBet) =>
  useMarketCacheStore(useStableSelector((cache) => withLiveValues(bet, cache)));

/** Returns the bet's selections in the form that the slip takes. */
export const getSelectionParamFromFeaturedBet = ({ events }: FeaturedBet): SelectionInput[] =>
  events.flatMap(({ selections, ...event }) =>
    selections.map((selection) => toSelectionInput({ ...selection, event: { ...event, is_sgp_enabled: true } })),
  );

/** Adds a featured bet to the selections on the slip, or removes its options. */
export function useFeaturedBetActions() {
  const onError = useAddSelectionErrors();
  const { actions } = useSbkBetSlipStore.getState();

  function addFeaturedBet(bet: FeaturedBet) {
    const selections = getSelectionParamFromFeaturedBet(bet);
    const sgpOdds = bet.odds.sgp_odds ?? {};
    const [first] = selections;
    if (bet.bet_type === "SINGLE" && first) actions.addSelection(first.option, first.market, first.event, onError);
    if (bet.bet_type === "COMBO") actions.addComboFeaturedBet(selections, onError);
    if (bet.bet_type === "SGP") actions.addSgpFeaturedBet(selections, sgpOdds, onError);
    if (bet.bet_type === "SGP+") actions.addSgpPlusFeaturedBet(selections, sgpOdds, onError);
  }
  return { addFeaturedBet, removeFeaturedBet: actions.removeFeaturedBet };
}

/** Returns the odds at the slip's prices, which are newer for several selections of one event. */
function getOddsOnSlip({ events, odds }: FeaturedBet, slip: SbkBetSlipState) {
  const { sgpOdds } = readPrices(slip);
  const known = events.flatMap(({ id, selections }) => {
    const price =
      sgpOdds[
        generateSgpOddsId(
          selections.map(({ option }) => option.id),
          id,
        )
      ];
    return price ? [[id, price] as const] : [];
  });
  return known.length ? getTotalOdds(events, { ...odds.sgp_odds, ...Object.fromEntries(known) }) : odds.total_odds;
}

/** Whether the bet is suspended or already on the slip, and its odds. */
export const useSelectionInfo = (bet: FeaturedBet) =>
  useSbkBetSlipStore(
    useShallow((slip) => {
      const legs = getLegs(bet);
      const isSuspended = legs.some(({ option, market }) =>
        isOptionSuspended(option.status, slip.producerStatus, market.published),
      );
      const isAlreadySelected = !isSuspended && legs.every(({ option }) => option.id in slip.options);
      return {
        isSuspended,
        isAlreadySelected,
        odds: isAlreadySelected ? getOddsOnSlip(bet, slip) : bet.odds.total_odds,
      };
    }),
  );
