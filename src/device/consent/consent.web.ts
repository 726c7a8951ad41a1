import { storage } from "../storage/storage";
import type { Consent } from "./types";

type ConsentService = { OnConsentChanged?(listener: () => void): void; ToggleInfoDisplay?(): void };
type ConsentWindow = Window & { OneTrust?: ConsentService; OptanonWrapper?: () => void };

const page = () => window as ConsentWindow;

/** Once the user has chosen, the service's floating button is in the way. */
const chosenKey = "OptanonConsent";
const hideButton = () => document.getElementById("ot-sdk-btn-floating")?.style.setProperty("display", "none");

function onServiceReady() {
  if (storage.getItem(chosenKey)) hideButton();
  page().OneTrust?.OnConsentChanged?.(() => {
    console.info("OnConsentChanged");
    hideButton();
    void storage.setItem(chosenKey, "true");
  });
}

export const consent: Consent = {
  show({ scriptOrigin, appId }) {
    page().OptanonWrapper = onServiceReady;
    const script = document.createElement("script");
    script.type = "text/javascript";
    script.charset = "UTF-8";
    script.src = `${scriptOrigin}/scripttemplates/otSDKStub.js`;
    script.setAttribute("data-domain-script", appId);
    document.head.append(script);
    return () => {
      script.remove();
      delete page().OptanonWrapper;
    };
  },
  togglePreferences: () => page().OneTrust?.ToggleInfoDisplay?.(),
};
