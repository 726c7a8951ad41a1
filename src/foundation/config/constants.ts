import { defineConfig } from "./defineConfig";
import { createTable } from "./environment";
import { setting, settingList } from "./settings";

/**
 * Keys and ids for the services that the client uses. `setting` reads the build's setting with the same name, which `settingTable`
 * describes.
 */
export const CONSTANTS = createTable("CONSTANTS", {
  /** The configuration document in production, and the one in all other environments. */
  APP_CONFIG_UID: () => defineConfig("app_config", "app_config_rc"),
  GOOGLE_PLACES_API_KEY: setting,
  PHRASE_OTA_DISTRIBUTION_ID: setting,
  PHRASE_OTA_DISTRIBUTION_ENV_ID: setting,
  ABLY_API_KEY: setting,
  IOS_APP_ID: setting,
  ONE_TRUST_WEB_APP_ID: setting,
  AF_WEB_APP_ID: setting,
  BRAZE_WEB_API_KEY: setting,

  BRAZE_WEB_BASE_URL: setting,
  INTERCOM_APP_ID: setting,
  APPSFLYER_DEV_KEY: setting,
  DATADOG_CLIENT_TOKEN: setting,
  DATADOG_APPLICATION_ID: setting,
  FIRST_PARTY_HOSTS: settingList,
  ABLY_ENDPOINT: setting,
  ABLY_PORT: setting,
  ABLY_TLS: setting,

  BUNDLE_IDENTIFIER: setting,
  APP_ID: setting,
  STAFF_EMAIL_DOMAIN: setting,
  SUPPORT_EMAIL: setting,
  WEB_COOKIE_DOMAIN: setting,
  ONE_LINK_DOMAIN: setting,
  PAY_BY_BANK_MARKER: setting,
  PAY_BY_BANK_HOSTS: settingList,
  TRUSTLY_DOMAINS: settingList,
});

export const TRUSTLY_CONFIGURATIONS = createTable("TRUSTLY_CONFIGURATIONS", {
  ACCESS_ID: () => setting("TRUSTLY_ACCESS_ID"),
  /** Always empty. The provider's configuration has this field, but the key must never ship. */
  ACCESS_KEY: () => defineConfig(""),
  MERCHANT_ID: () => setting("TRUSTLY_MERCHANT_ID"),
});
