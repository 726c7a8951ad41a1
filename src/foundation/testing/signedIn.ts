import { fillIn } from "../fillIn";
import { currentJurisdiction } from "../jurisdiction";
import type { Product } from "../product";
import { fixedSource } from "../source";
import { clearUserData } from "../stores/userData";
import { currentUser } from "../user";
import { resetBackend, runServices } from "./badNetwork";
import { emptyDevice } from "./stories";

/**
 * Runs services of the back end for a test file. Each of its tests begins on an empty device in New Jersey, on which a user
 * plays a product.
 */
export function testSignedIn(sub: string, product: Product, ...services: string[]) {
  const accessTokens = runServices(...services);
  beforeEach(async () => {
    await resetBackend();
    clearUserData();
    emptyDevice();
    const session = { access_token: accessTokens[sub] };
    fillIn(currentUser, fixedSource({ loading: false, hydrated: true, guest: false, session, profile: { sub } }));
    fillIn(currentJurisdiction, fixedSource({ product, jurisdiction: "NJ" }));
  });
}
