import { useShallow } from "zustand/react/shallow";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { generateSgpOddsId, isOptionSuspended } from "../betslip/calculations";
import { describeSelection } from "../betslip/describeSelection";
import { readPrices } from "../betslip/price";
import type { SbkBetSlipState, SelectionInput } from "../betslip/slip";
import { useAddSelectionErrors } from "../betslip/useSelectionActions";
import { type FeaturedBet, legsOf } from "./featuredBets";
import { totalOddsOf } from "./offeredBet";

/** What the slip holds of a ready-made bet, at the prices that it was put together with. */
export const getSelectionParamFromFeaturedBet = ({ events }: FeaturedBet): SelectionInput[] =>
  events.flatMap(({ selections, ...event }) =>
    selections.map((selection) => describeSelection({ ...selection, event: { ...event, is_sgp_enabled: true } })),
  );

/** Puts a ready-made bet on the slip, beside what is there, and takes its options off again. */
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

/** What the slip's own prices make of it: those of several selections of one event come from there once they are on it. */
function oddsOnSlip({ events, odds }: FeaturedBet, slip: SbkBetSlipState) {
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
  return known.length ? totalOddsOf(events, { ...odds.sgp_odds, ...Object.fromEntries(known) }) : odds.total_odds;
}

/** Whether a ready-made bet can't be taken now, whether all of it is on the slip, and what it pays. */
export const useSelectionInfo = (bet: FeaturedBet) =>
  useSbkBetSlipStore(
    useShallow((slip) => {
      const legs = legsOf(bet);
      const isSuspended = legs.some(({ option, market }) =>
        isOptionSuspended(option.status, slip.producerStatus, market.published),
      );
      const isAlreadySelected = !isSuspended && legs.every(({ option }) => option.id in slip.options);
      return { isSuspended, isAlreadySelected, odds: isAlreadySelected ? oddsOnSlip(bet, slip) : bet.odds.total_odds };
    }),
  );
