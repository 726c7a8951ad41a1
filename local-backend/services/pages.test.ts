import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("pages");

testRequests({
  tracker: { ask: "GET /services/pages/game-tracker?productName=kivo&fixtureId=12345", gives: /TEAM STATS/ },
});
