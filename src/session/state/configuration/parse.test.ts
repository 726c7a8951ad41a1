import { buildStateDocument } from "../../../../local-backend/world/stateDocuments.ts";
import { states } from "../../../../local-backend/world/states.ts";
import * as platform from "../../../device/platform/platform";
import { setupEnv } from "../../../foundation/config/environment";
import { holdRequests } from "../../../foundation/testing/heldRequests";
import { fetchACSConfigs } from "../fetchACSConfigs";
import { getStateLabel } from "../states";
import { getStatesWithNames, parseGlobalSettings, parseKeyValuePairs, parseProductConfig } from "./parse";

jest.mock("../../../device/platform/platform", () => ({
  __esModule: true,
  ...jest.requireActual("../../../device/platform/platform"),
  isWeb: false,
}));
const { nextRequest } = holdRequests();
afterEach(() => jest.restoreAllMocks());

const productWith = (...body: object[]) => parseProductConfig({ uid: "pickem", data: { body } });

const leagues = (...rows: [id: string | number, order?: number, active?: boolean][]) => ({
  slice_type: "leagues" as const,
  primary: {},
  items: rows.map(([id, order_id, active = true]) => ({ id, order_id, active, label: "" })),
});

test.each([
  ["are joined and ordered", [leagues([3, 3], ["1", 1]), leagues([2, 2])], ["1", "2", "3"]],
  ["keep their order when they have no `order_id`", [leagues(["a"], ["b"], ["c"])], ["a", "b", "c"]],
  ["are left out when inactive", [leagues(["a", 1, false], ["b", 2])], ["b"]],
  ["come from three slices at most", [1, 2, 3, 4].map((id) => leagues([id, id])), ["1", "2", "3"]],
])("leagues %s", (_, slices, ids) => {
  expect(productWith(...slices).leagues.map(({ id }) => id)).toEqual(ids);
});

test("the last of two groups with the same name applies, and a missing text is empty", () => {
  const group = (name: string, items: { key?: string; value?: string | null }[]) => ({
    slice_type: "key_value_pairs" as const,
    primary: { name },
    items,
  });
  const groups = [
    group("URLS", [{ key: "a", value: "1" }]),
    group("URLS", [{ key: "b", value: null }, { value: "2" }]),
  ];
  expect(parseKeyValuePairs(groups)).toEqual({ URLS: { b: "" } });
});

test("state codes may be in lower case; a missing one is left out, and one that isn't a state becomes an empty option", () => {
  expect(getStatesWithNames([{ state_name: "ny" }, { state_name: null }, { state_name: "Guam" }])).toEqual([
    { label: "New York", value: "NY" },
    { label: "", value: "" },
  ]);
});

test("of a state that is listed twice, the last label counts", () => {
  const options = ["Jersey", "New Jersey"].map((label) => ({ label, value: "NJ" }));
  expect(getStateLabel("NJ", [...options, { label: "New York", value: "NY" }])).toBe("New Jersey");
});

test.each([
  ["unknown, so that the defaults apply, if the list is missing", {}, undefined],
  ["none if the list is empty", { items: [] }, []],
])("the lobby's sections are %s", (_, list, items) => {
  expect(productWith({ slice_type: "lobbycomponents", ...list }).lobbyComponents?.items).toEqual(items);
});

test("a link to something other than a document has no uid", () => {
  const data = {
    faq_questions: { link_type: "Web", url: "https://faq" },
    revive_banner: { link_type: "Document", id: "1", uid: "revive" },
  };
  expect(parseProductConfig({ uid: "pickem", data })).toMatchObject({ faqQuestionsUid: "", reviveBannerUid: "revive" });
});

const links = (screen_name: string, ...labels: string[]) => ({
  slice_type: "screen_links" as const,
  primary: { screen_name },
  items: labels.map((label) => ({ label })),
});
const flags = (name: string, ...keys: string[]) => ({
  slice_type: "boolean_flags" as const,
  primary: { name: [{ text: name }] },
  items: keys.map((key) => ({ feature_key: [{ text: key }], enabled: true })),
});

test.each<[isWeb: boolean, hasWebSlices: boolean, linkLabel: string, flag: string]>([
  [true, true, "web", "enable_nuvei"],
  [true, false, "phone", "prove_kyc_enabled"],
  [false, true, "phone", "prove_kyc_enabled"],
])(
  "the links and flags for the web replace the others in browsers, if there are any (isWeb: %s, there are any: %s)",
  (isWeb, hasWebSlices, linkLabel, flag) => {
    jest.replaceProperty(platform, "isWeb", isWeb);
    const { screenLinks } = productWith(
      links("Account Links", "phone"),
      links("Account Links Web", ...(hasWebSlices ? ["web"] : [])),
    );
    expect(screenLinks).toEqual([{ label: linkLabel }]);
    const body = [
      flags("AppFeatureFlags", "prove_kyc_enabled"),
      flags("AppFeatureFlagsWeb", ...(hasWebSlices ? ["enable_nuvei"] : [])),
    ];
    const { featureFlags } = parseGlobalSettings({ data: { body } });
    expect(Object.keys(featureFlags)).toEqual([flag]);
  },
);

// Browsers have one document for all states. They open a product in an ineligible state, too, and show a notice before a deposit.
test.each([
  ["browsers", true, "WEB", "pickem"],
  ["phones", false, "wa", "none"],
])(
  "for an ineligible state, %s (isWeb: %s) load the document %s and open the product %s",
  async (_, isWeb, documentName, product) => {
    setupEnv();
    jest.replaceProperty(platform, "isWeb", isWeb);
    const fetched = fetchACSConfigs("WA");
    const [state] = states.filter(({ code }) => code === "WA");
    await (await nextRequest(`/${documentName}`)).respond(buildStateDocument(state));
    expect((await fetched)?.productType).toBe(product);
  },
);

test("a value of the wrong type is dropped, not the whole document", async () => {
  setupEnv();
  const product = {
    uid: "pickem",
    data: {
      promohub_uid: 7,
      gameplay_offline_states: "NY",
      body: [
        null,
        {
          slice_type: "flags",
          items: [
            { key: "sgp_enabled", enabled: "no" },
            { key: "scoreboard_enabled", enabled: true },
          ],
        },
        {
          slice_type: "screen_links",
          primary: { screen_name: "Account Links" },
          items: [{ label: "Help", url: 7 }, 7],
        },
        {
          slice_type: "key_value_pairs",
          primary: { name: "URLS" },
          items: [
            { key: "a", value: {} },
            { key: "b", value: 5 },
          ],
        },
        { slice_type: "leagues", items: "all" },
      ],
    },
  };
  const body = [{ slice_type: "rich_text", primary: { label: "AccountFooter" }, items: [] }, { slice_type: "button" }];
  const fetched = fetchACSConfigs("NJ");
  const data = { default_product: product, products: [{ uid: 7 }, product], ineligible_states: [7], body };
  await (await nextRequest("/nj")).respond({ data });
  const configs = await fetched;
  expect(configs).toMatchObject({ productType: "pickem", globalSettings: { richTextsSlices: {}, buttons: {} } });
  expect(configs?.products).toEqual([
    expect.objectContaining({
      settings: { scoreboard_enabled: true },
      screenLinks: [{ label: "Help" }],
      keyValuePairs: { URLS: { b: "5" } },
      leagues: [],
      promohubUID: "",
      gameplayOfflineStates: [],
    }),
  ]);
});
