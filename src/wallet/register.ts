import { fillIn } from "../foundation/fillIn";
import { tellers } from "../foundation/money/telling";

/** They are seldom needed, and bring much with them. */
export function registerWallet() {
  fillIn(tellers, {
    deposit: async (wishes) => (await import("./deposit/payment/depositEnds")).depositTeller(wishes),
    withdrawal: async (wishes) => (await import("./withdrawal/withdraw")).withdrawalTeller(wishes),
    "bank verification": async (wishes) =>
      (await import("./bankVerification/trustlyOutcomes")).verificationTeller(wishes),
  });
}
