import { logger } from "../../foundation/logging/logger";
import type { Profile } from "../../foundation/user";

export type GuestWallet = {
  real_amount: string;
  total: string;
  bonus_amount: string;
  free_amount: string;
  real_currency: string;
};

/**
 * What other folders do when someone signs in, signs out or goes on as a guest. Each fills its entry in its
 * `register.ts`. What only has to be emptied belongs into `clearWithUser` instead.
 */
type SessionSteps = {
  /** Tells the customer-data platform who has signed in, and whether by registering. */
  rudderStackTracking: (profile: Profile, registering: boolean) => unknown;

  setupGuestWallet: (wallet: GuestWallet) => unknown;

  closeIntercom: () => unknown;
  clearHandledSources: () => unknown;
  clearDepositMatchPromo: () => unknown;
  unregisterNotification: () => unknown;
};

const nothing = () => {};

export const sessionSteps: SessionSteps = {
  rudderStackTracking: nothing,
  setupGuestWallet: nothing,
  closeIntercom: nothing,
  clearHandledSources: nothing,
  clearDepositMatchPromo: nothing,
  unregisterNotification: nothing,
};

/** A sign-out takes them in this order. */
export const signOutSteps = [
  "closeIntercom",
  "clearHandledSources",
  "clearDepositMatchPromo",
  "unregisterNotification",
] as const;

/** Starts a step and goes on: neither its failure nor its end holds up the session. */
export function takeStep<Name extends keyof SessionSteps>(name: Name, ...args: Parameters<SessionSteps[Name]>) {
  const step = sessionSteps[name] as (...args: Parameters<SessionSteps[Name]>) => unknown;
  const run = async () => step(...args);
  run().catch((error) => logger.error("[User]", name, error));
}
