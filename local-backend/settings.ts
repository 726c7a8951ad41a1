/**
 * The settings of a build that talks to this back end. In a browser `{origin}`, `{socketOrigin}`, `{hostname}` and
 * `{port}` stand for those of the page, so that one build works on every port. Keys only have the right form: nothing
 * behind them is real.
 */
const identity = "{origin}/services/identity/realms/kivo";
const pages = "{origin}/services/pages";

export const localSettings = {
  MORVAN_API_URL: "{origin}/services/morvane/api/v3",
  KEYCLOAK_CLIENT_ID: "kivo-app",
  KEYCLOAK_AUTH_URL: `${identity}/protocol/openid-connect/auth`,
  KEYCLOAK_REGISTER_URL: `${identity}/protocol/openid-connect/registrations`,
  KEYCLOAK_AUTH_REDIRECT_URL: `${identity}/.well-known/openid-configuration`,
  KEYCLOAK_AUTH_AUDIENCE_URL: `${identity}/api/v2`,
  FEED_URL: "{origin}/services/fantasy/graphql",
  SUBSCRIPTION_URL: "{socketOrigin}/services/fantasy/subscriptions",
  BONUS_ENGINE_URL: "{origin}/services/bonus/api",
  PRISMIC_URL: "{origin}/services/cms/api/v2",
  PROMO_RAF_PAGE_URL: `${pages}/promotions`,
  KIVO_CDN_URL: "{origin}/services/cdn",
  SUPPORT_URL: `${pages}/support`,
  GOOGLE_PLACES_API_BASE_URL: "{origin}/services/maps/maps/api",
  GOOGLE_GEOCODE_BASE_URL: "{origin}/services/maps",
  PROXY_SERVER_URL: "{origin}/services/places",
  PAYSAFE_SDK: "{origin}/services/payments/card-fields.js",
  ALLOWED_STATES: `${pages}/allowed-states`,
  HOW_TO_UPDATE_DEBIT_CARD_URL: `${pages}/update-debit-card`,
  ACS_URL: "{origin}/services/states",
  APP_LINKS_URL: "{origin}/services/links",
  BET_GENIUS_GAME_TRACKER_URL: `${pages}/game-tracker`,
  TRUSTLY_WEBHOOK_URL: "{origin}/services/morvane/api/v3/trustlyCallback",
  RESPONSIBLE_GAMING_INFO_URL: `${pages}/responsible-gaming`,
  ZIP_LOOKUP_URL: "{origin}/services/zip",
  APP_LINKS_ORIGIN: "{origin}",
  HELP_CENTRE_ORIGIN: `${pages}/support`,
  OPERATOR_SITE_URL: `${pages}/operator/`,
  REMOTE_CONFIG_URL: "{origin}/services/remote-config",
  TRUSTLY_SCRIPT_URL: "{origin}/services/payments/bank.js",
  CONSENT_SCRIPT_ORIGIN: "{origin}/services/consent",
  PLACES_SCRIPT_URL: "{origin}/services/places/script.js",
  ABLY_API_KEY: "local1.key001:only-subscribes",
  ABLY_ENDPOINT: "{hostname}",
  ABLY_PORT: "{port}",
  ABLY_TLS: "false",
  GOOGLE_PLACES_API_KEY: "local-places-key-0000000000000000000000",
  STAFF_EMAIL_DOMAIN: "example.com",
  BACKOFFICE_URL_PRODUCTION: `${pages}/back-office`,
  BUNDLE_IDENTIFIER: "com.example.app",
  APP_ID: "1000000001",
  IOS_APP_ID: ["1000000001", "1000000002"],
  WEB_DOMAIN: "{origin}",
  WEB_COOKIE_DOMAIN: "",
  TRUSTLY_ACCESS_ID: "local-access-id-0001",
  TRUSTLY_MERCHANT_ID: "1001",
  TRUSTLY_DOMAINS: "bank-one.example,bank-two.example",
  ONE_LINK_DOMAIN: "links.kivo.example",
  PAY_BY_BANK_MARKER: "pay-by-bank",
  PAY_BY_BANK_HOSTS: "bank.example",
  APPSFLYER_DEV_KEY: "localAttributionKey001",
  DATADOG_CLIENT_TOKEN: "local-monitoring-token-000000000001",
  DATADOG_APPLICATION_ID: "00000000-0000-4000-8000-000000000001",
  FIRST_PARTY_HOSTS: "{hostname}",
  ONE_TRUST_WEB_APP_ID: "00000000-0000-4000-8000-000000000002",
  BRAZE_WEB_API_KEY: "00000000-0000-4000-8000-000000000003",
  BRAZE_WEB_BASE_URL: "{hostname}",
};

/** What the bundler is told for every build that talks to this back end. */
export const localBuild = {
  EXPO_PUBLIC_SETTINGS: JSON.stringify(localSettings),
  EXPO_OFFLINE: "1",
  EXPO_NO_TELEMETRY: "1",
};
