import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("pages");

testRequests({
  tracker: { endpoint: "GET /services/pages/game-tracker?productName=kivo&fixtureId=12345", response: /TEAM STATS/ },
});
