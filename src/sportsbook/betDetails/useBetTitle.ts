import { useTranslation } from "../../foundation/texts/texts";
import { formatEventTeams } from "../../sports/scoreboard/getEventTitle";
import type { PlacedBet } from "../betslip/placedBets";

/** "DEN @ LAL Single", "3 Leg Combo". */
export function useBetTitle({ bet_type, events: [event], selection_count: count }: PlacedBet) {
  const { t } = useTranslation("bets");
  const titles: Partial<Record<string, string>> = {
    SINGLE: event && `${formatEventTeams(event)} ${t("single")}`,
    SCRIPT: t("script_bet_name", { count }),
    COMBO: t("combo_bet_name", { count }),
  };
  return titles[bet_type];
}
