import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("states");

testRequestsAndSwitches(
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
    { backendSwitch: "states.document", value: "missing", request: "stateDocument", status: 404 },
    { backendSwitch: "states.document", value: "not json", request: "stateDocument", response: /^<h1>/ },
    {
      backendSwitch: "states.deposit_venmo_enabled",
      value: "off",
      request: "stateDocument",
      response: {
        data: { default_product: { data: { body: [{ items: [{ key: "deposit_venmo_enabled", enabled: false }] }] } } },
      },
    },
    {
      backendSwitch: "states.enable_nuvei",
      value: "on",
      request: "stateDocument",
      response: { data: { body: [{ items: [{ feature_key: [{ text: "enable_nuvei" }], enabled: true }] }] } },
    },
  ],
);
