/*
 * Runs the whole backend on a local port and talks to it over HTTP, while also reaching into its
 * world, ledger and switches, which live in the same process. A table of requests drives two
 * groups of tests: one sends each request whole and then with parts left out, the other repeats
 * some of them with a switch turned. Longer tests then follow sign-in, registration, deposits and
 * limits through several requests. They all share one server, so a hook before each test takes
 * back the switches and seeds the world again if `send` has noted a write.
 */
import assert from "node:assert/strict";
import type { Server } from "node:http";
import type { AddressInfo } from "node:net";
import { after, before, beforeEach, describe, test } from "node:test";
import { issueAccessToken } from "../core/accessTokens.ts";
import { ledger } from "../core/ledger.ts";
import { listen } from "../core/server.ts";
import { switches, turnSwitch } from "../core/switches.ts";
import { findUser, type User } from "../world/users.ts";

let server: Server;
/**
 * Empty until the server listens, so whatever builds an address from it must be a function called
 * within a test, as `pageQuery` is.
 */
let origin = "";

before(async () => {
  // Port 0 lets the system choose a free port, so a run can't collide with a backend that is
  // already listening.
  server = await listen(0, { answer: (_, response) => response.writeHead(404).end() });
  origin = `http://localhost:${(server.address() as AddressInfo).port}`;
});
after(() => {
  server.close();
  // `close` only stops new connections and waits for open ones. The connections that `fetch` keeps
  // alive would hold up the end of the run, so they are cut.
  server.closeAllConnections();
});
/** A fresh world takes a tenth of a second, so only what has been written to is seeded again. */
let isWritten = true;
beforeEach(async () => {
  // This happens before each test, even after one that only read, because turning a switch isn't
  // recorded in `isWritten`.
  for (const held of switches.values()) held.take();
  // The reset uses `fetch` directly, as `send` would mark the fresh world as written. The flag
  // starts out true, so the first test gets a reset too.
  if (isWritten) await fetch(`${origin}/services/control/reset`, { method: "POST" });
  isWritten = false;
});

/**
 * The cast hides that a user may not be found, so use ids that the world has. Looking the user up
 * at each call avoids holding on to one from before a reset.
 */
const userWith = (id: string) => findUser(id) as User;
const player = "1001";
/**
 * Issues a token in this process, so that most requests can be tested without going through the
 * sign-in pages.
 */
const tokenOf = (id = player) => issueAccessToken(userWith(id));

type Headers = Record<string, string>;
type Request = {
  /** "GET /auth/user/config"; what doesn't begin with "/services" is a path of the account service. */
  ask: string;
  /**
   * A function, because the table is built at load, whereas the token should be issued when the
   * test runs, after the reset.
   */
  headers?: () => Headers;
  json?: object;
  /**
   * Sent URL-encoded, and only if there is no `json`. `fetch` adds the matching content type
   * itself, so form requests don't list one.
   */
  form?: Record<string, string>;
  /** Fields of the body that may be missing. */
  optional?: string[];
  /** Part of the answer. */
  gives: unknown;
};

const bearer = () => ({ authorization: `Bearer ${tokenOf()}` });
/**
 * Some services take the token by itself, without "Bearer " before it.
 */
const bare = () => ({ authorization: tokenOf() });
const played = () => ({ jurisdiction: "FANTASY", ...bearer() });
/**
 * Needed with a JSON body, since `fetch` labels a plain string as text. When a test leaves this
 * header out, a request with a body therefore arrives as "text/plain" and must be refused.
 */
const jsonType = { "content-type": "application/json" };
const playedJson = () => ({ ...played(), ...jsonType });
const bearerJson = () => ({ ...bearer(), ...jsonType });
/**
 * Returns a function so that it fits `headers`. The flag is turned into "true" or "false" because
 * header values are strings.
 */
const paying = (isByLink: boolean) => () => ({
  ...played(),
  "dynamic-redirect": String(isByLink),
  "x-agent-source": "mobile",
});

/**
 * Sends one request and returns its status, headers and decoded body, without checking `gives`.
 * `without` names a single field to leave out of the body; headers are left out by the caller
 * instead.
 */
async function send({ ask, json, form }: Request, headers: Headers = {}, without?: string) {
  // Splits at each space and keeps two parts, so a space in a query must be encoded, or the rest
  // of the address is lost.
  const [method = "", path = ""] = ask.split(" ");
  // Set before sending, so a request that fails halfway also leads to a reset. A GET isn't
  // counted: a test that changes the world through one needs another kind of request beside it.
  if (method !== "GET") isWritten = true;
  // Looks at the top level only: leaving out `address` drops the whole object, while the fields
  // inside it can't be left out one by one.
  const keep = <Body extends object>(body: Body) =>
    Object.fromEntries(Object.entries(body).filter(([name]) => name !== without));
  const body = json ? JSON.stringify(keep(json)) : form && new URLSearchParams(keep(form));
  // "/user/state" becomes "/services/morvane/api/v3/user/state", while "/services/zip/us/07102"
  // stays as it is.
  const address = path.startsWith("/services") ? path : `/services/morvane/api/v3${path}`;
  // Redirects aren't followed, because the tests read the `location` header, which carries the
  // sign-in code or the next step.
  const response = await fetch(origin + address, { method, headers, body, redirect: "manual" });
  const text = await response.text();
  // Compares only the beginning, since a charset may follow. Other answers stay text, which is
  // what the patterns in `gives` are matched against.
  const isJson = response.headers.get("content-type")?.startsWith("application/json");
  return { status: response.status, headers: response.headers, body: isJson ? JSON.parse(text) : text };
}

/**
 * Sent as one `address` object, so the test of missing fields covers the object and not each of
 * these details.
 */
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
/**
 * The payment id contains the player's id, so it must change along with `player`.
 */
const aDeposit = { type: "paysafe", amount: "25", currency: "USD", payment_type_id: `card-${player}` };
const aWithdrawal = { amount: "12.50", type: "paysafe", currency: "USD", payment_type_id: `card-${player}` };
/**
 * Part of the address and not of the body, so these parameters aren't left out in turn.
 */
const place = "components=country:us&sessiontoken=s1&key=k1";

/** Each is also sent without one header or field after the other, which must be refused. */
const requests: Record<string, Request> = {
  state: { ask: "GET /user/state", gives: { data: { state: "NJ" } } },
  recordLogin: { ask: "POST /auth/user/record-login", headers: played, gives: {} },
  config: {
    ask: "GET /auth/user/config",
    headers: played,
    gives: {
      data: { config: { USER_KYC: true, HAS_USER_DEPOSITED: true, FAILED_KYC_COUNT: 0, USER_DUE_DILIGENCE: null } },
      wallet: { total: "100.00" },
      fantasy_wallet: { total: "125.00", real_amount: "100.00", bonus_amount: "25.00", free_amount: "5.00" },
    },
  },
  information: {
    ask: "GET /auth/user/user-information",
    headers: played,
    gives: { data: { username: "jordan", national_id: "6789", dob: { dob_year: 1990 }, address: { state: "NJ" } } },
  },
  changeDetails: {
    ask: "PUT /auth/user/user-information",
    headers: playedJson,
    json: { address: details },
    gives: {},
  },
  changeEmail: {
    ask: "PUT /auth/user/user-information",
    headers: playedJson,
    json: { code: "123456", address: { email: "new@example.com" } },
    gives: {},
  },
  changePhone: {
    ask: "PUT /auth/user/user-information",
    headers: playedJson,
    json: { address: { phone_number: "+12015550123", phone_number_country_code: "+1" } },
    gives: {},
  },
  settings: { ask: "GET /auth/user/settings", headers: played, gives: { data: { accept_edge_combos: "UNDEFINED" } } },
  changeSettings: {
    ask: "PUT /auth/user/settings",
    headers: playedJson,
    json: { odds_format: "DECIMAL" },
    optional: ["odds_format"],
    gives: { data: { odds_format: "DECIMAL" } },
  },
  biometrics: {
    ask: "PUT /auth/user/user-security",
    headers: playedJson,
    json: { biometric_enabled: true },
    gives: {},
  },
  attributes: { ask: "PUT /auth/user/user-attributes", headers: playedJson, json: { appsflyer_id: "1-2" }, gives: {} },
  closure: { ask: "POST /auth/user/disable", headers: played, gives: {} },
  sendCode: { ask: "GET /auth/user/send-verify-code?send_by=SMS", headers: played, gives: {} },
  verifyCode: {
    ask: "POST /auth/user/verify-code",
    headers: playedJson,
    json: { code: "123456" },
    gives: { success: true },
  },
  password: {
    ask: "POST /auth/user/update-password",
    headers: playedJson,
    json: { password1: "New12345", password2: "New12345" },
    gives: { data: { update: true } },
  },
  channel: {
    ask: "POST /auth/user/confirm-channel",
    headers: playedJson,
    json: { channel: "PHONE_NUMBER" },
    gives: {},
  },

  prefill: {
    ask: "POST /auth/user/prove-kyc",
    headers: playedJson,
    json: { ssn4: "6789" },
    gives: { response: { individual: { ssn: "123456789", addresses: [{ region: "NJ" }] } } },
  },
  identityCheck: {
    ask: "POST /auth/user/check-id-comply?check_duplicate_accounts=false",
    headers: playedJson,
    gives: { verification_success: true, duplicate_account: null, applicant_id: null },
  },
  applicant: {
    ask: "GET /auth/user/id-comply/applicant-id",
    headers: bearerJson,
    gives: { data: { applicant_id: `applicant-${player}` } },
  },
  startScan: {
    ask: "POST /auth/user/id-comply/document-scan",
    // Lists no jurisdiction: each header given is also left out once and the answer must then be a
    // refusal, so list only headers that the endpoint insists on.
    headers: () => ({ ...bearerJson(), "x-agent-source": "mobile" }),
    json: { applicant_id: `applicant-${player}`, source: "kyc" },
    optional: ["source"],
    gives: { data: {} },
  },
  scan: {
    ask: `GET /auth/user/id-comply/document-scan?applicant_id=applicant-${player}`,
    headers: bearerJson,
    gives: { data: { status: "incomplete" } },
  },
  bankVerification: {
    ask: "POST /auth/user/trustly/kyc",
    headers: playedJson,
    json: { transaction_id: "", amount: "25.00", currency: "USD" },
    gives: { verification_success: true, deposit_status: "success" },
  },

  limits: { ask: "GET /auth/user-limits", headers: played, gives: { data: [] } },
  confirmations: { ask: "GET /auth/user-limits/confirmations", headers: played, gives: { data: [] } },
  setLimit: {
    ask: "POST /auth/user-limits/limits",
    headers: playedJson,
    json: { limits: [{ type: "DEPOSIT", duration: "WEEK", amount: 200 }] },
    gives: {},
  },
  limitHistory: { ask: "GET /auth/person-limits/history", headers: played, gives: { data: [] } },
  stateLimits: {
    ask: "GET /auth/user-risk-limits",
    headers: playedJson,
    gives: { jurisdiction_limits: [{ vertical: "FANTASY", status: "active" }] },
  },
  exclusion: {
    ask: "POST /auth/user/self-exclude",
    headers: playedJson,
    json: { self_exclude_hours: 8760, self_exclude_type: "SELF_EXCLUDE", exclude_on_idpair: true },
    optional: ["exclude_on_idpair"],
    gives: {},
  },

  balances: { ask: "GET /auth/wallet/balances", headers: played, gives: { wallet: { real_currency: "USD" } } },
  promoCodes: { ask: "GET /promo-codes", headers: playedJson, gives: { data: [{ promo_code_name: "PLAY100" }] } },
  options: {
    ask: "GET /auth/wallet/deposit/options",
    headers: playedJson,
    gives: {
      data: [{ type: "paysafe", accountId: "1001" }],
      preferred_payments: [{ cc_type: "VI", is_expired: false }],
    },
  },
  risk: {
    ask: "GET /auth/wallet/deposit/fraud-risk",
    headers: playedJson,
    gives: { data: { should_trigger_3ds: false } },
  },
  deposit: {
    ask: "POST /auth/wallet/deposit",
    headers: paying(false),
    form: aDeposit,
    gives: { data: { status: "success", extra: {} } },
  },
  bankDeposit: {
    ask: "POST /auth/wallet/deposit",
    headers: paying(true),
    form: { type: "paysafe_mazooma", amount: "12.5", currency: "USD" },
    gives: { data: {} },
  },
  withdrawalMethods: {
    ask: "GET /auth/wallet/withdrawal/methods",
    headers: played,
    gives: { data: [{ closed_loop_remain: 25.5, closed_loop_completed: false }] },
  },
  withdrawal: { ask: "POST /auth/wallet/withdraw", headers: played, form: aWithdrawal, gives: {} },
  cards: { ask: "GET /auth/wallet/removable-cards", headers: playedJson, gives: { data: [{ last4_digits: "1234" }] } },
  removeCard: { ask: `DELETE /auth/wallet/cards/card-${player}`, headers: playedJson, gives: {} },
  updateCard: {
    ask: "PUT /auth/wallet/card",
    headers: playedJson,
    json: { payment_type_id: `old-card-${player}`, expiry_date_year: 2028, expiry_date_month: 4 },
    gives: {},
  },
  statement: {
    ask: "GET /auth/wallet/year-end-statement",
    headers: played,
    gives: { data: { end_of_year_balance: "125.00" } },
  },
  history: {
    ask: "GET /auth/wallet/transaction-activity?page=2",
    headers: played,
    gives: { data: { transactions: { current_page: 2, last_page: 3 } } },
  },
  transaction: {
    ask: `GET /auth/wallet/transaction/past-${player}-0`,
    headers: played,
    gives: { data: { action: "deposit", to: "Kivo Fantasy Wallet", amount: 25, cc_last4: "1234", status_events: {} } },
  },

  stateDocument: {
    ask: "GET /services/states/nj",
    gives: { data: { default_product: { uid: "pickem" }, products: [{ uid: "pickem" }, { uid: "betting" }] } },
  },
  webDocument: { ask: "GET /services/states/WEB", gives: { data: { default_product: { uid: "pickem" } } } },
  fantasyDocument: { ask: "GET /services/states/fantasy", gives: { data: { default_product: { uid: "pickem" } } } },

  cms: { ask: "GET /services/cms/api/v2", gives: { refs: [{ isMasterRef: true }] } },
  hub: {
    ask: `GET /services/cms/api/v2/documents/search?ref=local-master&q=${encodeURIComponent('[[at(document.type,"promohub")][at(my.promohub.uid,"hub-pickem")]]')}`,
    gives: { total_results_size: 1, results: [{ uid: "hub-pickem", type: "promohub" }] },
  },
  promotionsById: {
    ask: `GET /services/cms/api/v2/documents/search?ref=local-master&q=${encodeURIComponent('[[in(document.id,["spring","match100"])]]')}`,
    gives: { results: [{ uid: "match100" }, { uid: "spring" }] },
  },
  promotions: {
    ask: `GET /services/bonus/api/promotions/user/${player}/product/PICKEM`,
    headers: bearerJson,
    gives: { promotions: [{ slug: "spring", optInMandatory: true, hasOptedIn: false }] },
  },
  promotionsInfo: {
    ask: `GET /services/bonus/api/v2/promotions/user/${player}?productType=PICKEM&status=AVAILABLE`,
    headers: bearerJson,
    gives: { promotionsInfo: [{ promoSlug: "spring", optedInTime: null }] },
  },
  depositMatch: {
    ask: `GET /services/bonus/api/submission/deposit-match/available/user/${player}/product/PICKEM`,
    headers: bearerJson,
    gives: { promotions: [{ slug: "match100", maxAmount: 100, percentage: 100 }] },
  },
  activation: {
    ask: `PATCH /services/bonus/api/submission/activate/user/${player}/promo/match100`,
    headers: bearerJson,
    gives: {},
  },
  link: {
    ask: "GET /services/links/api/link/demo",
    headers: bare,
    gives: { payload: { entryId: "S1" }, type: "fantasy" },
  },
  createLink: {
    ask: "POST /services/links/api/link",
    headers: bare,
    json: { payload: { entryId: "S1" }, user_id: "u", user_email: "e", type: "fantasy", meta: { title: "3 picks" } },
    optional: ["user_id", "user_email"],
    gives: {},
  },

  geocode: {
    ask: "GET /services/maps/maps/api/geocode/json?latlng=39.74,-104.99&key=k1",
    gives: { results: [{ address_components: [{ short_name: "CO" }, { short_name: "US" }] }] },
  },
  predictions: {
    ask: `POST /services/maps/maps/api/place/autocomplete/json?input=12%20Main&${place}`,
    gives: { predictions: [{ description: "12 Main St, Newark, NJ, USA", place_id: "main" }] },
  },
  place: {
    ask: `POST /services/places/details?place_id=main&${place}`,
    gives: { result: { address_components: [{ long_name: "12", types: ["street_number"] }] } },
  },
  zip: { ask: "GET /services/zip/us/07102", gives: { places: [{}] } },
  licence: { ask: "GET /services/compliance/license", headers: bare, gives: /<license expires="[^"]+">\S+<\/license>/ },
  decode: {
    ask: "POST /services/compliance/decode",
    // No token is listed, as a header that the endpoint can do without would fail the test.
    headers: () => jsonType,
    json: { payload: Buffer.from('{"jurisdiction":"CO"}').toString("base64") },
    gives: { can_bet: true, session_timeout: "300", original_payload: { nodes: { gps: { region_code: "CO" } } } },
  },
  remoteConfig: { ask: "GET /services/remote-config", gives: { fantasy_FTD_prefilled_amount: "25" } },
  tracker: { ask: "GET /services/pages/game-tracker?productName=kivo&fixtureId=12345", gives: /TEAM STATS/ },
  consent: { ask: "GET /services/consent/scripttemplates/otSDKStub.js", gives: /^$/ },
  picture: {
    ask: "GET /services/cdn/image/width=128/https://any.host/services/pictures/players/7.svg",
    gives: /^<svg/,
  },
  cardScript: { ask: "GET /services/payments/card-fields.js", gives: /window\.paysafe/ },
};

/**
 * Checks only the fields in `gives`, at any depth, so answers may hold more and `{}` accepts any
 * object. A pattern is meant for text answers, as an object would be turned into "[object
 * Object]".
 */
function assertGives(body: unknown, gives: unknown) {
  if (gives instanceof RegExp) assert.match(String(body), gives);
  else assert.partialDeepStrictEqual(body, gives as object);
}

describe("a documented request", () => {
  // Each entry becomes a test of its own, with a reset before it if needed. Within a test there is
  // no reset, so the incomplete requests meet the world that the whole one left behind.
  for (const [name, request] of Object.entries(requests))
    test(name, async () => {
      const { status, body } = await send(request, request.headers?.());
      // The body serves as the message, so a failure shows the reason that the backend gave.
      assert.equal(status, 200, JSON.stringify(body));
      assertGives(body, request.gives);

      const whole = request.headers?.() ?? {};
      // For `deposit` this sends four requests, each lacking one header, and the loop below sends
      // four more, each lacking one field. With the whole request that makes nine.
      for (const missing of Object.keys(whole)) {
        // Copies the headers without the missing one, so `whole` stays complete for the next
        // round.
        const { [missing]: _, ...rest } = whole;
        assert.ok((await send(request, rest)).status >= 400, `without ${missing}`);
      }
      for (const missing of Object.keys(request.json ?? request.form ?? {})) {
        // A field listed as optional isn't tried at all, so nothing is asserted about requests
        // that lack it.
        if (request.optional?.includes(missing)) continue;
        assert.ok((await send(request, request.headers?.(), missing)).status >= 400, `without ${missing}`);
      }
    });
});

const refused = (...codes: string[]) => ({ error_codes: codes });

/** Switch, value, request, status, part of the answer. */
const scenarios: [string, string, keyof typeof requests, number, unknown?][] = [
  ["account.session", "expired", "config", 401, refused("keycloak_token_invalid")],
  ["account.session", "revoked", "config", 401, refused("keycloak_session_invalid")],
  ["account.session", "both", "config", 401, refused("keycloak_token_invalid", "keycloak_session_invalid")],
  ["account.session", "blocked", "config", 403, refused("user_account_block")],
  ["account.failedKycCount", "3", "config", 200, { data: { config: { FAILED_KYC_COUNT: 3 } } }],
  ["account.forceIdpv", "true", "config", 200, { data: { config: { FORCE_IDPV: true } } }],
  ["account.dueDiligence", "CDD", "config", 200, { data: { config: { USER_DUE_DILIGENCE: "CDD" } } }],
  ["account.firstDeposit", "none", "config", 200, { data: { config: { HAS_USER_DEPOSITED: false } } }],
  ["account.state", "00", "state", 200, { data: { state: "00" } }],
  ["account.codes", "wrong without a failure", "verifyCode", 200, { success: false }],
  ["account.codes", "too many", "sendCode", 429, refused("max_attempts_reached")],
  ["account.settings", "refused", "changeSettings", 422],
  ["verification.check", "bad", "identityCheck", 200, { verification_success: false }],
  ["verification.check", "force_idpv", "identityCheck", 200, { force_idpv: true }],
  ["verification.scan", "complete", "scan", 200, { data: { status: "complete" } }],
  ["verification.bank", "verified only", "bankVerification", 200, { deposit_status: "failed" }],
  ["limits.change", "refused", "setLimit", 422],
  ["wallet.balances", "malformed", "balances", 200, { wallet: {} }],
  ["wallet.deposit", "salvage", "deposit", 400, { errors: { error_code: "paysafe_error_3013" } }],
  ["wallet.deposit", "codes only", "deposit", 400, refused("deposit_limit")],
  ["wallet.deposit", "not successful", "deposit", 200, { data: { status: "pending" } }],
  ["wallet.risk", "true", "risk", 200, { data: { should_trigger_3ds: true } }],
  ["wallet.option.paysafe", "missing", "options", 200, { data: [{ type: "paysafe_3ds" }] }],
  ["wallet.savedCard", "expired", "options", 200, { preferred_payments: [{ is_expired: true }] }],
  ["wallet.withdrawal", "refused with 200", "withdrawal", 200, { errors: { error_code: "insufficient_funds" } }],
  ["wallet.withdrawalMethods", "all paid back", "withdrawalMethods", 200, { data: [{ closed_loop_completed: true }] }],
  ["wallet.cards", "owed", "cards", 200, { data: [{ closed_loop_remain: 500 }] }],
  ["wallet.cardChange", "broken", "removeCard", 500],
  ["states.document", "missing", "stateDocument", 404],
  ["states.document", "not json", "stateDocument", 200, /^<h1>/],
  ["cms.document", "missing", "hub", 200, { results: [] }],
  ["bonus.promotions", "none", "promotions", 200, { promotions: [] }],
  ["bonus.activation", "refused", "activation", 409],
  ["links.target", "settled", "link", 200, { payload: { entryId: "S-settled" } }],
  [
    "maps.geocode",
    "abroad",
    "geocode",
    200,
    { results: [{ address_components: [{ short_name: "ON" }, { short_name: "CA" }] }] },
  ],
  ["maps.zip", "unknown", "zip", 404],
  ["compliance.verdict", "refused", "decode", 200, { can_bet: false }],
  ["compliance.licence", "without a licence", "licence", 200, /<none\/>/],
  ["pictures.resize", "unsupported", "picture", 415],
  ["remoteConfig.kyc_dob_first", "true", "remoteConfig", 200, { kyc_dob_first: "true" }],
];

describe("a scenario switch", () => {
  for (const [name, value, asked, status, gives] of scenarios)
    test(`${name}: ${value}`, async () => {
      const request = requests[asked] as Request;
      const headers = request.headers?.();
      // Turned in this process, not by a request, and taken back before the next test. The name
      // and value must be ones that the service has defined.
      turnSwitch(name, value);
      const answer = await send(request, headers);
      assert.equal(answer.status, status, JSON.stringify(answer.body));
      // Scenarios without a fifth item check the status alone.
      if (gives) assertGives(answer.body, gives);
      // A partial comparison accepts any array where `[]` is expected, so `{ promotions: [] }`
      // would pass with promotions in it. Such expectations are checked again here: the last field
      // of the answer must really be empty, so the list has to come last in the body.
      if (JSON.stringify(gives)?.endsWith("[]}")) assert.deepEqual(Object.values(answer.body).at(-1), []);
    });
});

const realm = "/services/identity/realms/kivo";
const openid = `${realm}/protocol/openid-connect`;
/**
 * The redirect address lies on the test server and is the same one that `exchange` sends with the
 * code.
 */
const pageQuery = () =>
  new URLSearchParams({
    client_id: "kivo-app",
    redirect_uri: `${origin}${realm}/.well-known/openid-configuration`,
    grant_type: "code",
    response_type: "code",
    audience: `${origin}${realm}/api/v2`,
    scope: "openid profile email offline_access",
  });

/**
 * `gives` is there only to satisfy the type; the callers check the answer themselves.
 */
const post = (path: string, form: Record<string, string>, headers?: Headers) =>
  send({ ask: `POST ${path}`, form, gives: {} }, headers);

const exchange = (code: string) =>
  post(`${openid}/token`, {
    grant_type: "authorization_code",
    client_id: "kivo-app",
    scope: "openid offline_access",
    code,
    redirect_uri: `${origin}${realm}/.well-known/openid-configuration`,
  });

/**
 * Accepts a relative or an absolute address. A missing one becomes the bare origin, which fails
 * the match, so a sign-in that didn't redirect is reported here and not later as a bad code. The
 * pattern also expects `code` to be the last parameter.
 */
const codeIn = (location: string | null) => {
  const address = new URL(location ?? "", origin);
  assert.match(address.href, /openid-configuration\?session_state=[^&]+&code=[^&]+$/);
  return address.searchParams.get("code") ?? "";
};

test("a demo user signs in, renews the session once a token, and signs out", async () => {
  const page = await send({ ask: `GET ${openid}/auth?${pageQuery()}`, gives: {} });
  assert.match(page.body, /Jordan Reed/);
  const chosen = await post(`${openid}/auth?${pageQuery()}`, { player });
  const code = codeIn(chosen.headers.get("location"));
  const { body: session } = await exchange(code);
  assert.equal(session.expires_in, 300);
  // The same code is exchanged a second time, which must fail: a code is good for one session.
  assert.deepEqual((await exchange(code)).body.error, "invalid_grant");

  // Sends the refresh token of the first session at each call, not the renewed one. The second
  // call therefore shows that the token was used up by the first.
  const renew = () =>
    post(
      `${openid}/token`,
      {
        grant_type: "refresh_token",
        client_id: "kivo-app",
        scope: "openid offline_access",
        refresh_token: session.refresh_token,
      },
      { authorization: `Bearer ${session.access_token}` },
    );
  const { body: renewed } = await renew();
  assert.ok(renewed.access_token);
  assert.equal((await renew()).body.error, "invalid_grant");

  const headers = { jurisdiction: "", authorization: `Bearer ${renewed.access_token}` };
  const config = requests.config as Request;
  assert.equal((await send(config, headers)).status, 200);
  await post(`${openid}/logout`, { client_id: "kivo-app", refresh_token: "" }, headers);
  // The access token worked just before the logout, so this refusal shows that the backend ends
  // the session itself and doesn't wait for the token to expire.
  assert.deepEqual((await send(config, headers)).body.error_codes, ["keycloak_session_invalid"]);
});

test("a newcomer registers in three steps, whose addresses tell the app where it is", async () => {
  const account = { email: "fresh@example.com", username: "fresh", password: "Play1234" };
  // A password that is too short brings the page back with an alert, and the same email and
  // username can still be used in the next request.
  const short = await post(`${openid}/registrations?${pageQuery()}`, { ...account, password: "short" });
  assert.match(short.body, /role="alert"/);
  // The address in each redirect is where the next step is posted. `send` takes it as a path, so
  // it must begin with "/services".
  const toPhone = (await post(`${openid}/registrations?${pageQuery()}`, account)).headers.get("location") ?? "";
  assert.match(toPhone, /promo-code-ra/);
  const toCode = (await post(toPhone, { phone: "201 555 0199", promo: "PLAY100" })).headers.get("location") ?? "";
  assert.match(toCode, /verify-phone-number-ra/);
  // Neither word may occur anywhere in these addresses, the query included, so naming a parameter
  // "auth" would already break this.
  for (const address of [toPhone, toCode]) assert.doesNotMatch(address, /auth|registration/);
  // A wrong code shows an alert but doesn't end the registration, as the right one is accepted at
  // the same address next.
  assert.match((await post(toCode, { code: "000000" })).body, /role="alert"/);
  const { body: session } = await exchange(codeIn((await post(toCode, { code: "123456" })).headers.get("location")));
  // The middle part of the token holds the claims as base64url JSON. It is only decoded here; the
  // signature isn't checked.
  const claims = JSON.parse(Buffer.from(session.access_token.split(".")[1], "base64url").toString());
  // The number was typed as "201 555 0199": the spaces are gone and "+1" is put in front.
  assert.partialDeepStrictEqual(claims, { preferred_username: "fresh", mobile_number: "+12015550199" });
});

test("who has excluded themselves or closed their account stays out", async () => {
  assert.match((await post(`${openid}/auth?${pageQuery()}`, { player: "1007" })).body, /excluded yourself/);
  // Changes the user directly, which `send` can't notice. The posts in this test set `isWritten`,
  // so the account is open again for the next one.
  userWith(player).account = "closed";
  assert.match((await post(`${openid}/auth?${pageQuery()}`, { player })).body, /has been closed/);
});

test("a deposit over a provider's page moves the money once, and only when it is paid", async () => {
  const request = requests.bankDeposit as Request;
  const { body } = await send(request, request.headers?.());
  // Asking for the deposit only yields a page to pay on, so the ledger must still be empty.
  assert.equal(ledger.lines.length, 0);
  // Only the path is kept, since `send` puts the origin in front of it.
  const { pathname } = new URL(body.data.payment_url);
  // The second success stands for a page that is loaded twice and must not pay again. The error
  // after it must not undo the payment.
  for (const status of ["paypal_success", "paypal_success", "paypal_error"]) {
    const end = await send({ ask: `GET ${pathname}/${status}?return=link`, gives: {} });
    assert.match(
      end.headers.get("location") ?? "",
      /^\/deposit-status\?selectedAmount=12\.5&paymentProvider=paysafe_mazooma&/,
    );
  }
  // Compares the whole list, so a second line would fail. The amount "12.5" is kept as 1250 cents,
  // and the other fields of a line are left out of the comparison.
  assert.deepEqual(
    ledger.lines.map(({ userId, kind, cents }) => ({ userId, kind, cents })),
    [{ userId: player, kind: "deposit", cents: 1250 }],
  );
  // In cents: the 10,000 that the player starts with plus the 1,250 paid in once.
  assert.equal(userWith(player).fantasyWallet.real, 11_250);
});

test("a looser limit waits thirty days for its confirmation, a stricter one holds at once", async () => {
  const ask = requests.setLimit as Request;
  const set = (amount: number) =>
    send({ ...ask, json: { limits: [{ type: "DEPOSIT", duration: "WEEK", amount }] } }, playedJson());
  // Builds the headers at each call, so the token is a new one even after the clock has moved by a
  // month.
  const read = async (name: "limits" | "confirmations") => (await send(requests[name] as Request, played())).body.data;
  // Accepts the first limit that awaits confirmation and returns the answer unchecked, because the
  // test expects a refusal first and success later. It throws if none is waiting.
  const confirm = async () => {
    const [{ user_limit_id }] = await read("confirmations");
    const json = { user_limit_id, confirmation_action: "accept" };
    return send({ ask: "POST /auth/user-limits/confirm-limit", json, gives: {} }, playedJson());
  };
  await set(200);
  // Going from 200 down to 100 is stricter, so 100 holds at once and nothing is left pending.
  await set(100);
  assert.partialDeepStrictEqual(await read("limits"), [{ amount: 100, new_amount: null, limit_goes_live_at: 0 }]);
  await set(300);
  // Going up to 300 is looser: 100 remains in force and 300 is only noted as the new amount.
  assert.partialDeepStrictEqual(await read("limits"), [{ amount: 100, new_amount: 300 }]);
  // Confirming before the wait is over is a conflict, and the limit stays pending, since the same
  // confirmation succeeds later.
  assert.equal((await confirm()).status, 409);
  // Moves the backend's clock by 30 days, or 2,592,000,000 milliseconds, so the test needn't wait.
  // This call bypasses `send`, but the limits set before it have already marked the world as
  // written.
  await fetch(`${origin}/services/control/clock`, { method: "POST", body: JSON.stringify({ move: 30 * 86_400_000 }) });
  assert.equal((await confirm()).status, 200);
  // Only the confirmation puts 300 into force, and it clears the pending amount and its date.
  assert.partialDeepStrictEqual(await read("limits"), [{ amount: 300, new_amount: null, limit_goes_live_at: 0 }]);
});
