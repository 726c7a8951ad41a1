import { useEffect } from "react";
import { initAppsFlyer } from "../../foundation/analytics/attribution";
import { useRudderStack } from "../../foundation/analytics/customerData";
import { initBraze } from "../../foundation/analytics/marketing";
import { followUser, startAnalytics } from "../../foundation/analytics/trackers";
import { useTrackingEnabled } from "../../foundation/analytics/trackingPermission";
import { GLI } from "../../foundation/config/defineConfig";
import { getEnv } from "../../foundation/config/environment";
import { useOnce } from "../../foundation/effects/useOnce";
import { enableDataDog } from "../../foundation/logging/monitoring";
import { useInitIntercom } from "../../frame/supportMessenger";
import type { StartUpStep } from "./StartUpSteps";
import { useFreshAccount } from "./useFreshAccount";
import { useSwitchAhead } from "./useSwitchAhead";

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
