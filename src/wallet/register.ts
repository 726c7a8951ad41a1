import { outcomeNotifiers } from "../foundation/money/outcomes";
import { providePort } from "../foundation/ports";

/** Loads the notifiers on use: they are rarely needed, and import a lot. */
export function registerWallet() {
  providePort(outcomeNotifiers, {
    deposit: async (intents) => (await import("./deposit/payment/depositOutcomes")).depositNotifier(intents),
    withdrawal: async (intents) => (await import("./withdrawal/withdraw")).withdrawalNotifier(intents),
    "bank verification": async (intents) =>
      (await import("./bankVerification/trustlyOutcomes")).verificationNotifier(intents),
  });
}
