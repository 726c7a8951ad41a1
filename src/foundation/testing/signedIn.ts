import { fixedSource, providePort } from "../ports";
import type { Product } from "../product";
import { clearUserData } from "../stores/userData";
import { currentJurisdiction, currentUser } from "../user";
import { clearDevice } from "./randomRuns";
import { resetBackend, runServices, stopClock } from "./unreliableNetwork";

/** Signs a user in, with an access token from `runServices`. */
export const signInAs = (sub: string, access_token?: string) =>
  providePort(
    currentUser,
    fixedSource({ loading: false, hydrated: true, guest: false, session: { access_token }, profile: { sub } }),
  );

/**
 * Runs these services of the back end for a test file. Each test begins with an empty device and with this user, signed in and in New
 * Jersey.
 */
export function signInBeforeEach(sub: string, { product, services }: { product: Product; services: string[] }) {
  const { accessTokens } = runServices(...services);
  beforeAll(stopClock);
  beforeEach(async () => {
    await resetBackend();
    clearUserData();
    clearDevice();
    signInAs(sub, accessTokens[sub]);
    providePort(currentJurisdiction, fixedSource({ product, jurisdiction: "NJ" }));
  });
}
