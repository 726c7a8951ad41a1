import { startBackend } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

testRequests({
  cardScript: { endpoint: "GET /services/payments/card-fields.js", response: /window\.paysafe/ },
});
