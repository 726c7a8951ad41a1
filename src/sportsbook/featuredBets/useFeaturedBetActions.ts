import { useShallow } from "zustand/react/shallow";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { isOptionSuspended } from "../betslip/calculations";
import { describeSelection } from "../betslip/describeSelection";
import type { SelectionInput } from "../betslip/slip";
import { useAddSelectionErrors } from "../betslip/useSelectionActions";
import type { FeaturedBet } from "./featuredBets";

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

/** Whether a ready-made bet can't be taken now, and whether all of it is on the slip. */
export const useSelectionInfo = ({ events }: FeaturedBet) =>
  useSbkBetSlipStore(
    useShallow(({ options, producerStatus }) => {
      const legs = events.flatMap(({ selections }) => selections);
      const isSuspended = legs.some(({ option, market }) =>
        isOptionSuspended(option.status, producerStatus, market.published),
      );
      return { isSuspended, isAlreadySelected: !isSuspended && legs.every(({ option }) => option.id in options) };
    }),
  );
