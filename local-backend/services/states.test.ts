import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("states");

testRequests(
  {
    stateDocument: {
      endpoint: "GET /services/states/nj",
      response: { data: { default_product: { uid: "pickem" }, products: [{ uid: "pickem" }, { uid: "betting" }] } },
    },
    webDocument: { endpoint: "GET /services/states/WEB", response: { data: { default_product: { uid: "pickem" } } } },
    fantasyDocument: {
      endpoint: "GET /services/states/fantasy",
      response: { data: { default_product: { uid: "pickem" } } },
    },
  },
  [
    ["states.document", "missing", "stateDocument", 404],
    ["states.document", "not json", "stateDocument", 200, /^<h1>/],
    [
      "states.deposit_venmo_enabled",
      "off",
      "stateDocument",
      200,
      {
        data: { default_product: { data: { body: [{ items: [{ key: "deposit_venmo_enabled", enabled: false }] }] } } },
      },
    ],
    [
      "states.enable_nuvei",
      "on",
      "stateDocument",
      200,
      { data: { body: [{ items: [{ feature_key: [{ text: "enable_nuvei" }], enabled: true }] }] } },
    ],
  ],
);
