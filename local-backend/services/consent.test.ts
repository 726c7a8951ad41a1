import { startBackend } from "../testing/backend.ts";

const { testRequiredFieldsAndSwitches } = startBackend("consent");

testRequiredFieldsAndSwitches({
  consent: { endpoint: "GET /services/consent/scripttemplates/otSDKStub.js", response: /^$/ },
});
