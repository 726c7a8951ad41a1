import { activeWallet } from "../foundation/analytics/context";
import { unregisterNotification } from "../foundation/analytics/marketing";
import { fillIn } from "../foundation/fillIn";
import { currentJurisdiction } from "../foundation/jurisdiction";
import { currentUser } from "../foundation/user";
import { followJurisdiction } from "./account/followJurisdiction";
import { readAuthUserConfig } from "./account/userConfig";
import { installSupportedCountry } from "./location/supportedCountries";
import { isNativeSportsbook } from "./state/activeProduct";
import { useJurisdictionStore } from "./state/jurisdictionStore";
import { actions } from "./user/actions";
import { followOtherPages } from "./user/followOtherPages";
import { rudderStackTracking } from "./user/rudderStackTracking";
import { sessionSteps } from "./user/sessionSteps";
import { user } from "./user/user";
import { useActiveWalletStore } from "./wallet/activeWallet";
import { useWalletStore } from "./wallet/playedWallet";

export function registerSession() {
  fillIn(currentUser, {
    getState: user.getState,
    subscribe: user.subscribe,
    sessionHasExpired: user.sessionHasExpired,
    getSession: actions.getSession,
    refreshSession: actions.refresh,
    logout: actions.logout,
    getAuthUserConfig: readAuthUserConfig,
  });
  fillIn(currentJurisdiction, {
    getState: useJurisdictionStore.getState,
    subscribe: useJurisdictionStore.subscribe,
    isNativeSportsbook: () => isNativeSportsbook(useJurisdictionStore.getState()),
  });
  fillIn(activeWallet, { getProduct: () => useActiveWalletStore.getState().activeWalletProduct });
  fillIn(sessionSteps, {
    rudderStackTracking,
    unregisterNotification,
    setupGuestWallet: useWalletStore.getState().actions.setupGuestWallet,
  });

  followJurisdiction();
  followOtherPages();
  installSupportedCountry();
}
