import { fillIn } from "../fillIn";
import { currentJurisdiction } from "../jurisdiction";
import type { Product } from "../product";
import { fixedSource } from "../source";
import { clearUserData } from "../stores/userData";
import { currentUser } from "../user";
import { emptyDevice } from "./stories";

/** An empty device in New Jersey, on which a user of the back end plays a product. */
export function startSignedIn(sub: string, access_token: string, product: Product) {
  clearUserData();
  emptyDevice();
  const session = { access_token };
  fillIn(currentUser, fixedSource({ loading: false, hydrated: true, guest: false, session, profile: { sub } }));
  fillIn(currentJurisdiction, fixedSource({ product, jurisdiction: "NJ" }));
}
