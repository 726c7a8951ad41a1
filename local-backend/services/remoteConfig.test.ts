import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("remoteConfig");

testRequests(
  {
    remoteConfig: { endpoint: "GET /services/remote-config", response: { fantasy_FTD_prefilled_amount: "25" } },
  },
  [["remoteConfig.kyc_dob_first", "true", "remoteConfig", 200, { kyc_dob_first: "true" }]],
);
