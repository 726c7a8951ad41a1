import { useEffect } from "react";
import { initAppsFlyer } from "../../foundation/analytics/attribution";
import { useRudderStack } from "../../foundation/analytics/customerData";
import { initBraze } from "../../foundation/analytics/marketing";
import { enableDataDog, followUser, startAnalytics } from "../../foundation/analytics/trackers";
import { useTrackingEnabled } from "../../foundation/analytics/trackingPermission";
import { GLI } from "../../foundation/config/defineConfig";
import { getEnv } from "../../foundation/config/environment";
import { useAppResumeEffect } from "../../foundation/effects/resumeEffects";
import { useOnce } from "../../foundation/effects/useOnce";
import { logger } from "../../foundation/logging/logger";
import { frameRoutes } from "../../frame/frameRoutes";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { useInitIntercom } from "../../frame/supportMessenger";
import { renewAuthUserConfig } from "../../session/account/userConfig";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { PickemHome, SbkHome } from "../homes/homeScreens";
import type { StartUpStep } from "./StartUpSteps";

/** A test laboratory's phones are kept out of campaigns. */
const isReachedByCampaigns = () => getEnv() !== GLI;

function startReporting() {
  enableDataDog(getEnv());
  startAnalytics();
}

function startCampaigns() {
  if (!isReachedByCampaigns()) return;
  void initAppsFlyer();
  initBraze();
}

const useFollowedUser = () => useOnce(followUser);
const useReporting = () => useOnce(startReporting);
const useCampaigns = () => useOnce(startCampaigns);
const useCustomerData = () => useRudderStack(isReachedByCampaigns());

function useSupportUser() {
  const logIn = useInitIntercom();
  // It is drawn only when there is something new to tell.
  useEffect(() => {
    if (isReachedByCampaigns()) logIn();
  });
}

function readAccount() {
  if (user.guest || user.sessionHasExpired()) return;
  renewAuthUserConfig().catch((error) => logger.warn("[User]", "The account can't be read", error));
}

/** Asks on every return to the app what the account allows now. It may have been excluded or verified on another device. */
const useFreshAccount = () => useAppResumeEffect(readAccount);

/** Where a product can be changed. */
const places = ["PickemHome", "SBKHome", "MaintenanceScreen"];
const isInPlace = () => places.includes(navigationRef.getRootState()?.routes[0]?.name ?? "");
const canSwitch = () => (useJurisdictionStore.getState().jurisdictionSettings?.products?.length ?? 0) > 1;

/** Fetches the other product's home once the first one has opened: a switch must not wait for code. */
function useSwitchAhead() {
  useEffect(() => {
    const stop = navigationRef.addListener("state", () => {
      if (!isInPlace() || !canSwitch()) return;
      stop();
      fetchAhead([frameRoutes.ProductTransitionScreen.screen, PickemHome, SbkHome]);
    });
    return stop;
  }, []);
}

/** What begins with the app, in this order. */
export const appSteps: readonly StartUpStep[] = [
  useReporting,
  useTrackingEnabled,
  useCampaigns,
  useSupportUser,
  useCustomerData,
  useFollowedUser,
  useFreshAccount,
  useSwitchAhead,
];
