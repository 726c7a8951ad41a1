import { startBackend } from "../../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("wallet");

testRequestsAndSwitches({
  cardScript: { endpoint: "GET /services/payments/card-fields.js", response: /window\.paysafe/ },
});
