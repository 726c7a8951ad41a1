import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("consent");

testRequests({
  consent: { ask: "GET /services/consent/scripttemplates/otSDKStub.js", gives: /^$/ },
});
