import { fillIn } from "../fillIn";
import type { Product } from "../product";
import { fixedSource } from "../source";
import { clearUserData } from "../stores/userData";
import { currentJurisdiction, currentUser } from "../user";
import { holdTime, resetBackend, runServices } from "./badNetwork";
import { emptyDevice } from "./stories";

/** Signs a user in, with an access token from `runServices`. */
export const playAs = (sub: string, access_token?: string) =>
  fillIn(
    currentUser,
    fixedSource({ loading: false, hydrated: true, guest: false, session: { access_token }, profile: { sub } }),
  );

/** Runs services for a test file. Each test starts with an empty device and a signed-in user in New Jersey. */
export function testSignedIn(sub: string, product: Product, ...services: string[]) {
  const accessTokens = runServices(...services);
  beforeAll(holdTime);
  beforeEach(async () => {
    await resetBackend();
    clearUserData();
    emptyDevice();
    playAs(sub, accessTokens[sub]);
    fillIn(currentJurisdiction, fixedSource({ product, jurisdiction: "NJ" }));
  });
}
