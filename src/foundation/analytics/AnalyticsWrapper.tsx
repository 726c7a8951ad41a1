import { type PropsWithChildren, useEffect } from "react";
import { appState } from "../../device/appState/appState";
import { currentJurisdiction } from "../user";
import { betCount } from "./context";
import { GASbkEvents } from "./GASbkEvents";

type Navigation = { isReady(): boolean; getCurrentRoute(): { name: string } | undefined };

/** Where the sportsbook is native, reports its bet slip and the current route when the app goes to the background. */
export function AnalyticsWrapper({ children, navigationRef }: PropsWithChildren<{ navigationRef: Navigation }>) {
  useEffect(
    () =>
      appState.onChange((state) => {
        if (state !== "background" || !currentJurisdiction.isNativeSportsbook()) return;
        const route = navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;
        const betsPlaced = 0; // a summary with the placed bets is sent when they are placed
        GASbkEvents.betSlipInteractionSummary(betCount.getState(), betsPlaced, route?.name);
      }),
    [navigationRef],
  );
  return children;
}
