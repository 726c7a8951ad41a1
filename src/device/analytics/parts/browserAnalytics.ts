import * as service from "@firebase/analytics";
import { initializeApp } from "@firebase/app";
import { requireKeys } from "../../vendors/browserService";
import { ServiceMissingError } from "../../vendors/service";
import type { Analytics } from "../types";

let started: service.Analytics | undefined;

function project() {
  if (!started) throw new ServiceMissingError("No project was named yet; nothing is sent.");
  return started;
}

export const browserAnalytics: Analytics = {
  start(config) {
    requireKeys(config.apiKey, config.measurementId);
    // By default every event includes the page's full address, which may hold sign-in codes.
    started ??= service.initializeAnalytics(initializeApp(config), {
      config: { send_page_view: false, page_location: location.origin },
    });
  },
  setUserId: (userId) => service.setUserId(project(), userId),
  setUserProperties: (properties) => service.setUserProperties(project(), properties),
  setConsent(consent) {
    const granted = Object.entries(consent).map(([use, isGranted]) => [use, isGranted ? "granted" : "denied"]);
    service.setConsent(Object.fromEntries(granted));
  },
  logEvent: (name, parameters) => service.logEvent(project(), name, parameters),
  logScreenView: (parameters) => service.logEvent(project(), "screen_view" as string, parameters),
  logPurchase: (purchase) => service.logEvent(project(), "purchase", purchase),
};
