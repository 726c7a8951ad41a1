import { t } from "../../../foundation/texts/texts";
import type { GlobalSettings } from "../../../session/state/stateConfiguration";

/** What else the state lets users pay with when a bank refuses a card, by the type of the method. */
export type SalvageOptions = GlobalSettings["depositSalvageOptions"];

export const getAvailableDepositSalvageOptions = (options: SalvageOptions = {}): SalvageOptions =>
  Object.fromEntries(Object.entries(options).filter(([, { enabled }]) => enabled));

export function getDepositSalvageScreenSubtitle(options: SalvageOptions) {
  const [first] = Object.values(getAvailableDepositSalvageOptions(options));
  return first?.description || t("wallet:salvage_screen_subtitle_multiple_options");
}
