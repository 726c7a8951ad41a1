import { t } from "../../../foundation/texts/texts";
import type { GlobalSettings } from "../../../session/state/stateConfiguration";
import { findPaymentMethod, isSupported } from "../../methods/paymentMethods";

/** The methods that the user's state offers after a bank has declined a card, by type. */
export type SalvageOptions = GlobalSettings["depositSalvageOptions"];

function isAvailable([type, { enabled }]: [type: string, option: { enabled?: boolean }]) {
  const method = findPaymentMethod(type);
  // A type that this build doesn't know is offered, too: its button opens the deposit screen.
  return enabled && (!method || isSupported(method));
}

export const getAvailableDepositSalvageOptions = (options: SalvageOptions = {}): SalvageOptions =>
  Object.fromEntries(Object.entries(options).filter(isAvailable));

/** The state's settings have no text for the whole screen, so the first method's description is shown. */
export function getDepositSalvageScreenSubtitle(options: SalvageOptions) {
  const [first] = Object.values(getAvailableDepositSalvageOptions(options));
  return first?.description || t("wallet:salvage_screen_subtitle_multiple_options");
}
