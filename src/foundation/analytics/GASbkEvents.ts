import { AnalyticsEvent } from "./events";
import KivoAnalytics from "./KivoAnalytics";

type Selection = { market: { id: string }; option: { id: string } };

const { trackProductEvent } = KivoAnalytics;

export const GASbkEvents = {
  viewLobby: () => trackProductEvent(AnalyticsEvent.VIEW_LOBBY),
  viewBetConfirmation: () => trackProductEvent(AnalyticsEvent.VIEW_BET_CONFIRMATION),
  clickLeague: (league_id = "", league_name = "") =>
    trackProductEvent(AnalyticsEvent.CLICK_LEAGUE, { league_id, league_name }),
  clickEvent: (event_id: string) => trackProductEvent(AnalyticsEvent.CLICK_EVENT, { event_id }),
  /** `selection_number` is the number of selections in the slip, including this one. */
  addSelection: (marketId: string, optionId: string, selection_number = 1) =>
    trackProductEvent(AnalyticsEvent.ADD_SELECTION, {
      side_bet_id: marketId,
      side_bet_option_id: optionId,
      selection_number,
    }),
  addFeaturedBet: (selections: Selection[], selection_number = selections.length) =>
    trackProductEvent(AnalyticsEvent.ADD_PREBUILT_BETS, {
      selections: selections.map(({ market, option }) => ({ side_bet_id: market.id, side_bet_option_id: option.id })),
      selection_number,
    }),
  clickViewBets: (num_selections_before_open: number) =>
    trackProductEvent(AnalyticsEvent.CLICK_VIEW_BETS, { num_selections_before_open }),
  clickPlaceBet: () => trackProductEvent(AnalyticsEvent.CLICK_PLACE_BET),
  clickBetSlipCloseButton: () => trackProductEvent(AnalyticsEvent.CLICK_BETSLIP_CLOSE_BUTTON),
  toggleBetTypeTab: (bet_type: "singles" | "combo") =>
    trackProductEvent(AnalyticsEvent.TOGGLE_BET_TYPE_TAB, { bet_type }),
  toggleSelection: () => trackProductEvent(AnalyticsEvent.TOGGLE_SELECTION),
  clickWagerInput: () => trackProductEvent(AnalyticsEvent.CLICK_WAGER_INPUT),
  clickPayoutSection: () => trackProductEvent(AnalyticsEvent.CLICK_PAYOUT_SECTION),
  toggleCurrency: () => trackProductEvent(AnalyticsEvent.TOGGLE_CURRENCY),
  clearBetSlip: () => trackProductEvent(AnalyticsEvent.CLEAR_BET_SLIP),
  removeSelection: () => trackProductEvent(AnalyticsEvent.DELETE_INDIVIDUAL_SELECTION),
  clickBalanceDropdown: () => trackProductEvent(AnalyticsEvent.CLICK_BALANCE_DROPDOWN),
  clickBetSummary: () => trackProductEvent(AnalyticsEvent.CLICK_BET_SUMMARY),
  reviewMultiplierChanges: (action: "review_changes_first" | "accept_multipliers" | "toggle_on") =>
    trackProductEvent(AnalyticsEvent.REVIEW_MULTIPLIER_CHANGES, { action }),
  /** `dropOffStage` is the route on which the user left the app. */
  betSlipInteractionSummary: (betsCreated: number, betsPlaced: number, dropOffStage?: string) =>
    trackProductEvent(AnalyticsEvent.BETSLIP_INTERACTION_SUMMARY, {
      num_bets_created: betsCreated,
      num_bets_placed: betsPlaced,
      drop_off_stage: dropOffStage,
    }),
};
