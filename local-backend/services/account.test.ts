import { startBackend, withHeaders } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("account");

const details = {
  first_name: "Test",
  last_name: "User",
  street_name: "12 Main St",
  city: "Newark",
  state: "NJ",
  post_code: "07102",
  country: "US",
  national_id: "6789",
  date_of_birth: { dob_day: 4, dob_month: 7, dob_year: 1990 },
};
const errorCodes = (...codes: string[]) => ({ error_codes: codes });
const config = (flags: object) => ({ data: { config: flags } });

testRequestsAndSwitches(
  {
    state: { endpoint: "GET /user/state", response: { data: { state: "NJ" } } },
    recordLogin: { endpoint: "POST /auth/user/record-login", headers: withHeaders.tokenAndJurisdiction },
    config: {
      endpoint: "GET /auth/user/config",
      headers: withHeaders.tokenAndJurisdiction,
      response: {
        data: { config: { USER_KYC: true, HAS_USER_DEPOSITED: true, FAILED_KYC_COUNT: 0, USER_DUE_DILIGENCE: null } },
      },
    },
    information: {
      endpoint: "GET /auth/user/user-information",
      headers: withHeaders.tokenAndJurisdiction,
      response: {
        data: { username: "jordan", national_id: "6789", dob: { dob_year: 1990 }, address: { state: "NJ" } },
      },
    },
    changeDetails: {
      endpoint: "PUT /auth/user/user-information",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { address: details },
    },
    changeEmail: {
      endpoint: "PUT /auth/user/user-information",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { code: "123456", address: { email: "new@example.com" } },
    },
    changePhone: {
      endpoint: "PUT /auth/user/user-information",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { address: { phone_number: "+12015550123", phone_number_country_code: "+1" } },
    },
    settings: {
      endpoint: "GET /auth/user/settings",
      headers: withHeaders.tokenAndJurisdiction,
      response: { data: { accept_edge_combos: "UNDEFINED" } },
    },
    changeSettings: {
      endpoint: "PUT /auth/user/settings",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { odds_format: "DECIMAL" },
      optionalFields: ["odds_format"],
    },
    biometrics: {
      endpoint: "PUT /auth/user/user-security",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { biometric_enabled: true },
    },
    attributes: {
      endpoint: "PUT /auth/user/user-attributes",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { appsflyer_id: "1-2" },
    },
    closure: { endpoint: "POST /auth/user/disable", headers: withHeaders.tokenAndJurisdiction },
    sendCode: { endpoint: "GET /auth/user/send-verify-code?send_by=SMS", headers: withHeaders.tokenAndJurisdiction },
    verifyCode: {
      endpoint: "POST /auth/user/verify-code",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { code: "123456" },
      response: { success: true },
    },
    password: {
      endpoint: "POST /auth/user/update-password",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { password1: "New12345", password2: "New12345" },
      response: { data: { update: true } },
    },
    channel: {
      endpoint: "POST /auth/user/confirm-channel",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { channel: "PHONE_NUMBER" },
    },
  },
  // A switch makes the back end simulate a situation, here in its response to one of the requests above.
  [
    {
      backendSwitch: "account.session",
      value: "expired",
      request: "config",
      status: 401,
      response: errorCodes("keycloak_token_invalid"),
    },
    {
      backendSwitch: "account.session",
      value: "revoked",
      request: "config",
      status: 401,
      response: errorCodes("keycloak_session_invalid"),
    },
    {
      backendSwitch: "account.session",
      value: "both",
      request: "config",
      status: 401,
      response: errorCodes("keycloak_token_invalid", "keycloak_session_invalid"),
    },
    {
      backendSwitch: "account.session",
      value: "blocked",
      request: "config",
      status: 403,
      response: errorCodes("user_account_block"),
    },
    {
      backendSwitch: "account.failedKycCount",
      value: "3",
      request: "config",
      response: config({ FAILED_KYC_COUNT: 3 }),
    },
    { backendSwitch: "account.forceIdpv", value: "true", request: "config", response: config({ FORCE_IDPV: true }) },
    {
      backendSwitch: "account.dueDiligence",
      value: "CDD",
      request: "config",
      response: config({ USER_DUE_DILIGENCE: "CDD" }),
    },
    {
      backendSwitch: "account.firstDeposit",
      value: "none",
      request: "config",
      response: config({ HAS_USER_DEPOSITED: false }),
    },
    { backendSwitch: "account.state", value: "00", request: "state", response: { data: { state: "00" } } },
    {
      backendSwitch: "account.codes",
      value: "wrong, with status 200",
      request: "verifyCode",
      response: { success: false },
    },
    {
      backendSwitch: "account.codes",
      value: "too many",
      request: "sendCode",
      status: 429,
      response: errorCodes("max_attempts_reached"),
    },
    { backendSwitch: "account.settings", value: "refused", request: "changeSettings", status: 422 },
  ],
);
