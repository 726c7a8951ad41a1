import { act, renderHook } from "@testing-library/react-native";
import type { EventParameters } from "../../device/analytics/types";
import { attribution } from "../../device/attribution/attribution";
import { marketing } from "../../device/marketing/marketing";
import { forgetRecordedCalls, recordedCalls } from "../../device/recorder/recorder";
import { phone } from "../../device/simulatedPhone/phone";
import { appLinks } from "../appLinks";
import { fixedSource, providePort } from "../ports";
import { Product } from "../product";
import { currentJurisdiction, currentUser } from "../user";
import { AnalyticsWrapper } from "./AnalyticsWrapper";
import { checkAppsFlyerId, initAppsFlyer } from "./attribution";
import { activeWallet } from "./context";
import { notifyRudderStackUserLogin, trackRG, trackRudderStackEvent, useRudderStack } from "./customerData";
import { AnalyticsEvent, type ProductEvent } from "./events";
import { GASbkEvents } from "./GASbkEvents";
import KivoAnalytics from "./KivoAnalytics";
import { handleBrazeInitialUrl } from "./marketing";
import { syncTrackersUser } from "./trackers";
import { useTrackingEnabled } from "./trackingPermission";

/** Returns the calls to a service: `[["setUserId", "ann"], …]`. */
const sent = (service: string) => recordedCalls(service).map(({ call, parameters }) => [call, ...parameters]);
const flushPromises = () => act(async () => {});
const neverRespond = <Result,>() => new Promise<Result>(() => {});

beforeEach(() => {
  phone.reset();
  forgetRecordedCalls();
  activeWallet.getProduct = () => Product.Sportsbook;
});
afterEach(() => jest.restoreAllMocks());

test("each event has a name of its own, except that three confirmations are named like the events they confirm", () => {
  const names = Object.values(AnalyticsEvent);
  expect(names.length - new Set(names).size).toBe(3);
});

test.each<[product: Product, event: string, sentName: string | undefined]>([
  [Product.Pickem, AnalyticsEvent.WALLET_DEPOSIT, "pickem_wallet_depositCTA"],
  [Product.Sportsbook, AnalyticsEvent.CONFIRM_ADD_MAX_SINGLE_PLAY_LIMIT, "betting_add_max_single_play_limit"],
  [Product.Sportsbook, AnalyticsEvent.DETAILS_EDIT_BIOMETRICS_TURNOFF, "betting_details_edit_biometrics_turnoff"],
  [Product.None, AnalyticsEvent.WALLET_DEPOSIT, undefined],
  // The service accepts names of up to 40 characters, with the prefix.
  [Product.Sportsbook, "e".repeat(32), `betting_${"e".repeat(32)}`],
  [Product.Sportsbook, "e".repeat(33), undefined],
])(
  "with the wallet %s, the product event %s is sent as %s, and a plain event by its own name",
  (product, event, sentName) => {
    activeWallet.getProduct = () => product;
    KivoAnalytics.trackProductEvent(event as ProductEvent);
    KivoAnalytics.trackEvent(AnalyticsEvent.CONFIRM_CANCEL_ENTRY_TIMEOUT);
    const sentNames = sent("analytics").map(([, name]) => name);
    const plainName = "confirm_cancel_entry_timeout";
    expect(sentNames).toEqual(sentName ? [sentName, plainName] : [plainName]);
  },
);

test("an event is sent without secrets and undefined values, but with its ids", () => {
  const selections = [{ market: { id: "123456789" }, option: { id: "4111111111111111" } }];
  GASbkEvents.addFeaturedBet(selections);
  KivoAnalytics.trackScreenView("Deposit", { screen_name: "Deposit 4111 1111 1111 1111", payment_token: "opaque" });
  GASbkEvents.betSlipInteractionSummary(2, 2);
  const parameters = sent("analytics").map((call) => call.at(-1) as EventParameters);
  expect(parameters).toStrictEqual([
    { selections: [{ side_bet_id: "123456789", side_bet_option_id: "4111111111111111" }], selection_number: 1 },
    { screen_name: "Deposit [removed]", screen_class: "Deposit", payment_token: "[removed]" },
    { num_bets_created: 2, num_bets_placed: 2 },
  ]);
});

test("advertising consent follows the tracking permission, which is read again on resume", async () => {
  phone.set({ allowsTracking: false });
  const { result, unmount } = await renderHook(useTrackingEnabled);
  await flushPromises();
  expect(result.current).toEqual({ isEnabled: false, isLoading: false });

  await act(async () => phone.set({ appState: "background", allowsTracking: true }));
  await act(async () => phone.set({ appState: "active" }));
  expect(result.current.isEnabled).toBe(true);
  // After the unmount, returning to the app sends nothing.
  await unmount();
  phone.set({ appState: "background" });
  phone.set({ appState: "active" });
  await flushPromises();

  const consent = (isGranted: boolean) => [
    "setConsent",
    { analytics_storage: true, ad_storage: isGranted, ad_user_data: isGranted, ad_personalization: isGranted },
  ];
  expect(sent("analytics")).toEqual([consent(/* isGranted */ false), consent(/* isGranted */ true)]);
});

test("a service that never responds doesn't block its callers", async () => {
  // Later tests can't check this, because the install id is read only once.
  jest.useFakeTimers();
  jest.spyOn(attribution, "getInstallId").mockImplementation(neverRespond);
  jest.spyOn(marketing, "getInitialPushPayload").mockImplementation(neverRespond);
  const callback = jest.fn();
  void handleBrazeInitialUrl(callback);
  trackRudderStackEvent("Submitted Entry Successful", { amount: 5 });
  await jest.advanceTimersByTimeAsync(5000);
  jest.useRealTimers();
  expect(callback).toHaveBeenCalledWith(null);
  expect(sent("customerData")).toEqual([["track", "Submitted Entry Successful", { amount: 5 }]]);
});

test("the customer-data platform identifies the user, but never gets the national id", async () => {
  await notifyRudderStackUserLogin({ userId: "u1", email: "a@b.c" });
  trackRudderStackEvent("Triggered KYC Success", { username: "ann", national_id: "123456789", context: "replaced" });
  trackRG.depositLimitAddScreen("DAY Deposit Limit", { amount: 10, eventType: "replaced" });
  await flushPromises();
  const context = { externalId: [{ id: phone.get().installId, type: "appsflyerExternalId" }] };
  expect(sent("customerData")).toEqual([
    ["identify", "u1", { adTrackingEnabled: true, email: "a@b.c" }, {}],
    ["track", "Triggered KYC Success", { username: "ann", national_id: "[removed]", context }],
    ["track", "Submitted DAY Deposit Limit", { amount: 10, eventType: "RG", context }],
  ]);

  // Once the install's id is known, events are sent at once. The user signs out right after this one.
  forgetRecordedCalls();
  trackRG.selfExcludeConfirmation("Time Out");
  expect(sent("customerData")).toEqual([["track", "Submitted Time Out", { eventType: "RG", context }]]);
});

test("monitoring and analytics get the user at sign-in, and forget them at sign-out", () => {
  const state = currentUser.getState();
  let userId: string | undefined;
  let notify = () => {};
  const subscribe = (listener: () => void) => {
    notify = listener;
    return () => {};
  };
  providePort(currentUser, { getState: () => ({ ...state, profile: { sub: userId } }), subscribe });
  syncTrackersUser();
  for (const nextId of ["ann", "ann", "bob", undefined]) {
    userId = nextId;
    notify();
  }
  const users = [["setUser", { id: "ann" }], ["clearUser"], ["setUser", { id: "bob" }], ["clearUser"]];
  expect(sent("monitoring")).toEqual(users);
  expect(sent("customerData")).toEqual([["reset"], ["reset"]]);
  const ids = sent("analytics").filter(([call]) => call === "setUserId");
  expect(ids.map(([, id]) => id)).toEqual(["ann", null, "bob", null]);
});

test("the customer-data platform starts only with complete settings", async () => {
  const start = async (enabled: boolean, keyValuePairs: Record<string, Record<string, string>>) => {
    const jurisdictionSettings = { globalSettings: { keyValuePairs } };
    providePort(currentJurisdiction, fixedSource({ product: Product.None, jurisdictionSettings }));
    await renderHook(() => useRudderStack(enabled));
  };
  const completeSettings = {
    ApiKeys: { RUDDERSTACK_WRITE_KEY: "k" },
    Urls: { RUDDERSTACK_PLANE_URL: "https://e.test" },
  };
  await start(/* enabled */ false, completeSettings);
  await start(/* enabled */ true, { ApiKeys: completeSettings.ApiKeys });
  expect(sent("customerData")).toEqual([]);
  await start(/* enabled */ true, completeSettings);
  const settings = expect.objectContaining({ writeKey: "k", dataPlaneUrl: "https://e.test" });
  expect(sent("customerData")).toEqual([["start", settings]]);
});

test.each<[installId: string | null, storedId: string | null | Error, isUpdateSent: boolean]>([
  ["i1", null, true],
  ["i1", "i2", true],
  ["i1", "i1", false],
  [null, null, false],
  ["i1", new Error("offline"), false],
])(
  "install id %s, while the back end has stored %s: an update is sent: %s",
  async (installId, storedId, isUpdateSent) => {
    phone.set({ installId });
    currentUser.getAuthUserConfig = async () => {
      if (storedId instanceof Error) throw storedId;
      return { data: { config: { APPSFLYER_ID: storedId } } };
    };
    const fetched = jest.spyOn(globalThis, "fetch").mockImplementation(async () => Response.json({}));
    await checkAppsFlyerId();
    const request = expect.objectContaining({ method: "PUT", body: '{"appsflyer_id":"i1"}' });
    const calls = isUpdateSent ? [[expect.stringMatching(/\/auth\/user\/user-attributes$/), request]] : [];
    expect(fetched.mock.calls).toEqual(calls);
  },
);

test("campaign links are stored once they are resolved", async () => {
  const onLink = jest.fn();
  appLinks.setOneLinkData = onLink;
  await initAppsFlyer();
  phone.deepLinks.send({ deepLinkStatus: "NOT_FOUND" });
  const link = { deepLinkStatus: "FOUND", data: { deep_link_value: "deposit" } };
  phone.deepLinks.send(link);
  expect(onLink.mock.calls).toEqual([[link]]);
});

test("the tracking permission is requested once, when no other dialog covers the app", async () => {
  phone.set({ appState: "inactive" });
  await initAppsFlyer();
  expect(sent("advertisingId")).toEqual([]);
  for (const appState of ["active", "inactive", "active"] as const) await act(async () => phone.set({ appState }));
  expect(sent("advertisingId")).toEqual([["requestTracking"]]);
});

test("moving to the background reports the bet slip, but only if the sportsbook is native", async () => {
  const navigationRef = { isReady: () => true, getCurrentRoute: () => ({ name: "BetSlip" }) };
  await renderHook(() => null, {
    wrapper: ({ children }) => <AnalyticsWrapper navigationRef={navigationRef}>{children}</AnalyticsWrapper>,
  });
  for (const isNativeSportsbook of [false, true]) {
    currentJurisdiction.isNativeSportsbook = () => isNativeSportsbook;
    for (const appState of ["inactive", "background", "active"] as const) phone.set({ appState });
  }
  const summary = { num_bets_created: 0, num_bets_placed: 0, drop_off_stage: "BetSlip" };
  expect(sent("analytics")).toEqual([["logEvent", "betting_betslip_interaction_summary", summary]]);
});
