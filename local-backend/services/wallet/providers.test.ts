import { startBackend } from "../../testing/backend.ts";

const { testRequiredFieldsAndSwitches } = startBackend("wallet");

testRequiredFieldsAndSwitches({
  cardScript: { endpoint: "GET /services/payments/card-fields.js", response: /window\.paysafe/ },
});
