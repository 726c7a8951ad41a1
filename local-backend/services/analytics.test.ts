import { startBackend } from "../testing/backend.ts";

const { testRequiredFieldsAndSwitches } = startBackend("analytics");
const headers = () => ({ authorization: `Basic ${btoa("local-write-key:")}` });

testRequiredFieldsAndSwitches({
  identify: { endpoint: "POST /services/analytics/v1/identify", headers, json: { userId: "u1" } },
  track: { endpoint: "POST /services/analytics/v1/track", headers, json: { anonymousId: "a1", event: "Clicked Add" } },
});
