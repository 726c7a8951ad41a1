/*
 * Fetches the remote configuration and expects the default prefilled amount, then expects
 * `kyc_dob_first` to appear once its switch is "true".
 */
import { startBackend } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("remoteConfig");

testRequestsAndSwitches(
  {
    remoteConfig: { endpoint: "GET /services/remote-config", response: { fantasy_FTD_prefilled_amount: "25" } },
  },
  [
    {
      backendSwitch: "remoteConfig.kyc_dob_first",
      value: "true",
      request: "remoteConfig",
      response: { kyc_dob_first: "true" },
    },
  ],
);
