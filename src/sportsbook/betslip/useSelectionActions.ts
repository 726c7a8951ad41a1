import { useAlerts } from "../../design/sheets/useAlerts";
import { useTranslation } from "../../foundation/texts/texts";
import { useSbkBetSlipStore } from "./betSlipStore";
import { useIsOptionSelected } from "./hooks";
import type { PlacedBetSelection } from "./placedBets";
import type { OnAddError } from "./selections/selectionActions";
import type { BetSlipEvent, BetSlipMarket, BetSlipOption, SelectionInput } from "./slip";
import { isSlipVisible } from "./slipVisibility";
import { AddSelectionErrors } from "./vocabulary";

/** The service's records of an option, its market and its event. */
type ServiceRecords = Pick<PlacedBetSelection, "option" | "market" | "odds"> & { event: BetSlipEvent };

/** Converts the service's records into those of the slip. */
export function toSelectionInput({ option, market, odds, event }: ServiceRecords): SelectionInput {
  const { id, start_time, home_team, away_team, is_sgp_enabled, sport, event_details, status } = event;
  return {
    option: {
      id: option.id,
      description: option.description,
      odds,
      originalOdds: odds,
      marketId: market.id,
      optionType: option.option_type,
      status: option.status,
    },
    market: {
      id: market.id,
      description: market.description,
      eventId: id,
      marketType: market.market_type,
      player: market.player,
      isMicroMarket: market.is_micro_market,
      published: market.published,
    },
    event: { id, start_time, home_team, away_team, is_sgp_enabled, sport, event_details, status },
  };
}

/** Returns a function that says that the slip is full, or asks what to do with selections that can't be combined. */
export function useAddSelectionErrors(): OnAddError {
  const { showInfoSheet, showToast } = useAlerts();
  const { t } = useTranslation("betslip_sbk");

  return (error, addedIds = []) => {
    if (error === AddSelectionErrors.MaxSelections)
      return showToast({ message: t("max_selections"), toastType: "warning" });
    const ids = [addedIds].flat(); // a single one isn't in a list
    // By now the user may be on another screen, such as a deposit. The slip also shows the conflict.
    if (!ids.length || !isSlipVisible()) return;
    const { toggleMultipleSelectionStatus, removeFeaturedBet } = useSbkBetSlipStore.getState().actions;
    showInfoSheet({
      title: t("conflicting_selections_title"),
      description: t("conflicting_selections_description"),
      buttonLabel: t("conflicting_selections_primary_button"),
      // The new selections stay on the slip as single bets, but leave the combination.
      handlePress: () => toggleMultipleSelectionStatus(ids),
      secondaryLabel: t("conflicting_selections_secondary_button"),
      handleSecondaryPress: () => removeFeaturedBet(ids), // removes the new selections, also a single one
    });
  };
}

export function useSelectionActions() {
  const onError = useAddSelectionErrors();
  const { addSelection, removeSelection } = useSbkBetSlipStore.getState().actions;
  return {
    addSelection: (option: BetSlipOption, market: BetSlipMarket, event: BetSlipEvent) =>
      addSelection(option, market, event, onError),
    removeSelection,
    /** A hook. Give it a name that says so: `const { isSelected: useIsSelected } = useSelectionActions();` */
    isSelected: useIsOptionSelected,
  };
}
