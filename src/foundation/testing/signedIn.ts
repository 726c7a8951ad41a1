import { fillIn } from "../fillIn";
import { currentJurisdiction } from "../jurisdiction";
import type { Product } from "../product";
import { fixedSource } from "../source";
import { clearUserData } from "../stores/userData";
import { currentUser } from "../user";
import { holdTime, resetBackend, runServices } from "./badNetwork";
import { emptyDevice } from "./stories";

/** Lets a user play, by the access token that `runServices` gives. */
export const playAs = (sub: string, access_token?: string) =>
  fillIn(
    currentUser,
    fixedSource({ loading: false, hydrated: true, guest: false, session: { access_token }, profile: { sub } }),
  );

/**
 * Runs services of the back end for a test file. Each of its tests begins on an empty device in New Jersey, on which a user
 * plays a product.
 */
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
