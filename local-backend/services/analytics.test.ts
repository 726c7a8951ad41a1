import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("analytics");
const headers = () => ({ authorization: `Basic ${btoa("local-write-key:")}` });

testRequestsAndSwitches({
  identify: { endpoint: "POST /services/analytics/v1/identify", headers, json: { userId: "u1" } },
  track: { endpoint: "POST /services/analytics/v1/track", headers, json: { anonymousId: "a1", event: "Clicked Add" } },
});
