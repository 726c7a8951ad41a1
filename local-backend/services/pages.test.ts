import { startBackend } from "../testing/backend.ts";

const { testRequiredFieldsAndSwitches } = startBackend("pages");

testRequiredFieldsAndSwitches({
  tracker: { endpoint: "GET /services/pages/game-tracker?productName=kivo&fixtureId=12345", response: /TEAM STATS/ },
});
