import { fillIn } from "../foundation/fillIn";
import { outcomeNotifiers } from "../foundation/money/outcomes";

/** They are seldom needed, and bring much with them. */
export function registerWallet() {
  fillIn(outcomeNotifiers, {
    deposit: async (intents) => (await import("./deposit/payment/depositEnds")).depositNotifier(intents),
    withdrawal: async (intents) => (await import("./withdrawal/withdraw")).withdrawalNotifier(intents),
    "bank verification": async (intents) =>
      (await import("./bankVerification/trustlyOutcomes")).verificationNotifier(intents),
  });
}
