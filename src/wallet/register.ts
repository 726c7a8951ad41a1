import { fillIn } from "../foundation/fillIn";
import { outcomeNotifiers } from "../foundation/money/outcomes";

/** Loads the notifiers on use: they are rarely needed, and import a lot. */
export function registerWallet() {
  fillIn(outcomeNotifiers, {
    deposit: async (intents) => (await import("./deposit/payment/depositOutcomes")).depositNotifier(intents),
    withdrawal: async (intents) => (await import("./withdrawal/withdraw")).withdrawalNotifier(intents),
    "bank verification": async (intents) =>
      (await import("./bankVerification/trustlyOutcomes")).verificationNotifier(intents),
  });
}
