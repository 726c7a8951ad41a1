import { updateRemoteConfigs } from "../../foundation/remoteConfig/remoteConfig";
import { getInitialKycScreens, isDobFirstAB } from "../kycSteps";
import { navigateToAccountSuspendedModal } from "../suspendedAccount";
import type { Navigation } from "./homeNavigation";

/** Remote settings decide the order. Whoever is verified before a home has opened would be the first to need them. */
export const fetchKycOrder = updateRemoteConfigs;

/** Opens the step at which verification goes on after so many failed attempts. Past the last one the account is suspended. */
export function navigateBasedOnKYCCount(navigation: Navigation, count: number) {
  const screen = getInitialKycScreens({ isDobFirst: isDobFirstAB() })[count];
  if (screen) navigation.navigate(screen);
  else navigateToAccountSuspendedModal(navigation);
}
