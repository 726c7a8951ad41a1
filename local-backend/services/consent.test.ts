import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("consent");

testRequests({
  consent: { endpoint: "GET /services/consent/scripttemplates/otSDKStub.js", response: /^$/ },
});
