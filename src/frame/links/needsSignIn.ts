import { useJurisdictionStore } from "../../session/jurisdictionStore";
import { productFlag } from "../../session/settings";
import { user } from "../../session/user";

/** Whether links have to wait until someone has signed in: nobody is, and the state knows no guests. */
export const needsSignIn = () =>
  user.sessionHasExpired() && !productFlag("guest_session_enabled")(useJurisdictionStore.getState());
