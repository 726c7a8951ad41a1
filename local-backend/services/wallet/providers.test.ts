import { startBackend } from "../../testing/backend.ts";

const { testRequests } = startBackend("wallet");

testRequests({
  cardScript: { ask: "GET /services/payments/card-fields.js", gives: /window\.paysafe/ },
});
