import { logger } from "../../foundation/logging/logger";
import type { Profile } from "../../foundation/user";

type GuestWallet = {
  real_amount: string;
  total: string;
  bonus_amount: string;
  free_amount: string;
  real_currency: string;
};

/**
 * What other folders do when someone signs in, signs out or continues as a guest. Each sets its entry in its
 * `register.ts`. Stores that only need clearing use `clearOnSignOut` instead.
 */
type SignInAndOutSteps = {
  /** Tells the customer-data platform who signed in, and whether that was a registration. */
  rudderStackTracking: (profile: Profile, registering: boolean) => unknown;

  setupGuestWallet: (wallet: GuestWallet) => unknown;

  closeIntercom: () => unknown;
  /** Forgets which link handlers have received the link that launched the app. */
  clearHandledSources: () => unknown;
  clearDepositMatchPromo: () => unknown;
  unregisterNotification: () => unknown;
};

const doNothing = () => {};

export const signInAndOutSteps: SignInAndOutSteps = {
  rudderStackTracking: doNothing,
  setupGuestWallet: doNothing,
  closeIntercom: doNothing,
  clearHandledSources: doNothing,
  clearDepositMatchPromo: doNothing,
  unregisterNotification: doNothing,
};

/** In the order in which a sign-out runs them. */
export const signOutSteps = [
  "closeIntercom",
  "clearHandledSources",
  "clearDepositMatchPromo",
  "unregisterNotification",
] as const;

/** Starts a step without waiting for it. Its failure is only logged. */
export function runStep<Name extends keyof SignInAndOutSteps>(
  name: Name,
  ...parameters: Parameters<SignInAndOutSteps[Name]>
) {
  const step = signInAndOutSteps[name] as (...parameters: Parameters<SignInAndOutSteps[Name]>) => unknown;
  const run = async () => step(...parameters);
  run().catch((error) => logger.error("[User]", name, error));
}
