import { outcomeNotifiers } from "../foundation/money/outcomes";
import { providePort } from "../foundation/ports";

/**
 * Provides the functions that tell the user how an earlier payment has ended. Their modules load only when they are needed: that is
 * rare, and they import a lot.
 */
export function registerWallet() {
  providePort(outcomeNotifiers, {
    deposit: async (intents) => (await import("./deposit/payment/depositOutcomes")).depositNotifier(intents),
    withdrawal: async (intents) => (await import("./withdrawal/withdraw")).withdrawalNotifier(intents),
    "bank verification": async (intents) =>
      (await import("./bankVerification/trustlyOutcomes")).verificationNotifier(intents),
  });
}
