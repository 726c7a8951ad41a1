import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("states");

testRequests(
  {
    stateDocument: {
      ask: "GET /services/states/nj",
      gives: { data: { default_product: { uid: "pickem" }, products: [{ uid: "pickem" }, { uid: "betting" }] } },
    },
    webDocument: { ask: "GET /services/states/WEB", gives: { data: { default_product: { uid: "pickem" } } } },
    fantasyDocument: { ask: "GET /services/states/fantasy", gives: { data: { default_product: { uid: "pickem" } } } },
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
