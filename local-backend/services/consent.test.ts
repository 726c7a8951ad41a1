/*
 * Expects an empty script while the switch keeps its default.
 */
import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("consent");

testRequestsAndSwitches({
  consent: { endpoint: "GET /services/consent/scripttemplates/otSDKStub.js", response: /^$/ },
});
