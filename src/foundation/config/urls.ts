import { CONSTANTS } from "./constants";
import { defineConfig } from "./defineConfig";
import { createTable } from "./environment";
import { setting } from "./settings";

/** Mostly the services' base URLs. `setting` reads the build's setting with the same name, which `settingTable` describes. */
export const URLS = createTable("URLS", {
  LICENSE_SERVER_URL: setting,
  MORVAN_API_URL: setting,
  KEYCLOAK_CLIENT_ID: setting,
  KEYCLOAK_AUTH_URL: setting,
  KEYCLOAK_REGISTER_URL: setting,
  KEYCLOAK_AUTH_REDIRECT_URL: setting,
  KEYCLOAK_AUTH_AUDIENCE_URL: setting,
  FEED_URL: setting,
  LOCAL_FEED_URL: setting,
  SUBSCRIPTION_URL: setting,
  BONUS_ENGINE_URL: setting,
  PRISMIC_URL: setting,
  PROMO_RAF_PAGE_URL: setting,
  KIVO_CDN_URL: setting,
  SUPPORT_URL: setting,
  PAYSAFE_ENV: () => defineConfig("LIVE", "TEST"), // production, all others
  GOOGLE_PLACES_API_BASE_URL: setting,
  PROXY_SERVER_URL: setting,
  PAYSAFE_SDK: setting,
  ALLOWED_STATES: setting,
  HOW_TO_UPDATE_DEBIT_CARD_URL: setting,
  ACS_URL: setting,
  APP_LINKS_URL: setting,
  APP_STORE_URL: () => defineConfig(`https://apps.apple.com/us/app/id${CONSTANTS.APP_ID}`),
  GOOGLE_PLAY_STORE_URL: () =>
    defineConfig(`https://play.google.com/store/apps/details?id=${CONSTANTS.BUNDLE_IDENTIFIER}&gl=US`),
  BET_GENIUS_GAME_TRACKER_URL: setting,
  TRUSTLY_WEBHOOK_URL: setting,
  RESPONSIBLE_GAMING_INFO_URL: setting,

  GOOGLE_GEOCODE_BASE_URL: setting,
  ZIP_LOOKUP_URL: setting,
  APP_LINKS_ORIGIN: setting,
  HELP_CENTRE_ORIGIN: setting,
  OPERATOR_SITE_URL: setting,
  REMOTE_CONFIG_URL: setting,
  TRUSTLY_SCRIPT_URL: setting,
  CONSENT_SCRIPT_ORIGIN: setting,
  PLACES_SCRIPT_URL: setting,
  BACKOFFICE_URL_PRODUCTION: setting,
});
