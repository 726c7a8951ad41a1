import { isWeb } from "../../device/platform/platform";
import { PROD, STAGING } from "./defineConfig";
import { ENV, setupEnv } from "./environment";
import { getPageLocation, setting } from "./settings";
import type { SettingName } from "./settingTable";
import { URLS } from "./urls";

export function getAuthRedirectURI(isRegistering: boolean) {
  if (!isWeb) return URLS.KEYCLOAK_AUTH_REDIRECT_URL;
  return `${getPageLocation()?.origin}/login${isRegistering ? "?registering=true" : ""}`;
}

function getWebEnvironment() {
  setupEnv(); // it may not have run yet
  return ENV === PROD ? PROD : STAGING;
}

/** Returns the web client's origin: the released one in production, the release candidate's in all other environments. */
export const getWebDomain = () => setting("WEB_DOMAIN")[getWebEnvironment()];

export function getFirebaseWebConfig() {
  const environment = getWebEnvironment();
  const read = (name: SettingName) => setting(name)[environment];
  return {
    apiKey: read("FIREBASE_API_KEY"),
    authDomain: read("FIREBASE_AUTH_DOMAIN"),
    projectId: read("FIREBASE_PROJECT_ID"),
    storageBucket: read("FIREBASE_STORAGE_BUCKET"),
    messagingSenderId: read("FIREBASE_MESSAGING_SENDER_ID"),
    appId: read("FIREBASE_APP_ID"),
    measurementId: read("FIREBASE_MEASUREMENT_ID"),
  };
}
