import { getInitialKycScreens, isDobFirstAB } from "../kycSteps";
import { navigateToAccountSuspendedModal } from "../suspendedAccount";
import type { Navigation } from "./homeNavigation";

/** Opens the step at which verification goes on after so many failed attempts. Past the last one the account is suspended. */
export function navigateBasedOnKYCCount(navigation: Navigation, count: number) {
  const screen = getInitialKycScreens({ isDobFirst: isDobFirstAB() })[count];
  if (screen) navigation.navigate(screen);
  else navigateToAccountSuspendedModal(navigation);
}
