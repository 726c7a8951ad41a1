import { unregisterNotification } from "../foundation/analytics/marketing";
import { registrations } from "../foundation/registrations";
import { followJurisdiction } from "./account/followJurisdiction";
import { readAuthUserConfig } from "./account/userConfig";
import { getUserInfo } from "./account/userInfo";
import { installSupportedCountry } from "./location/supportedCountries";
import { isNativeSportsbook } from "./state/activeProduct";
import { useJurisdictionStore } from "./state/jurisdictionStore";
import { actions } from "./user/actions";
import { followOtherPages } from "./user/followOtherPages";
import { rudderStackTracking } from "./user/rudderStackTracking";
import { sessionSteps } from "./user/sessionSteps";
import { user } from "./user/user";
import { createActiveWalletJurisdictionHeaders, useActiveWalletStore } from "./wallet/activeWallet";
import { dropPlayMoney, followPlayedProduct, useWalletStore } from "./wallet/playedWallet";

export function registerSession() {
  registrations.user = user;
  registrations.sessionHasExpired = user.sessionHasExpired;
  registrations.getSession = actions.getSession;
  registrations.refreshSession = actions.refresh;
  registrations.logout = actions.logout;

  registrations.jurisdiction = useJurisdictionStore;
  registrations.isNativeSportsbook = () => isNativeSportsbook(useJurisdictionStore.getState());
  registrations.activeWalletProduct = () => useActiveWalletStore.getState().activeWalletProduct;
  registrations.createActiveWalletJurisdictionHeaders = createActiveWalletJurisdictionHeaders;
  registrations.getAuthUserConfig = readAuthUserConfig;
  registrations.getUserInfo = getUserInfo;

  sessionSteps.rudderStackTracking = rudderStackTracking;
  sessionSteps.unregisterNotification = unregisterNotification;
  sessionSteps.setupGuestWallet = useWalletStore.getState().actions.setupGuestWallet;

  followJurisdiction();
  followPlayedProduct();
  dropPlayMoney();
  followOtherPages();
  installSupportedCountry();
}
