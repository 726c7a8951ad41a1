import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";

/** Whether links have to wait until someone has signed in: nobody is, and the state knows no guests. */
export const needsSignIn = () =>
  user.sessionHasExpired() && !productFlag("guest_session_enabled")(useJurisdictionStore.getState());
