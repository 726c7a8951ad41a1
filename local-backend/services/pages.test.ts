import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("pages");

testRequestsAndSwitches({
  tracker: { endpoint: "GET /services/pages/game-tracker?productName=kivo&fixtureId=12345", response: /TEAM STATS/ },
});
