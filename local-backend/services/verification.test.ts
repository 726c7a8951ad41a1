import { startBackend, withHeaders } from "../testing/backend.ts";

const { testRequestsAndSwitches } = startBackend("verification");

testRequestsAndSwitches(
  {
    prefill: {
      endpoint: "POST /auth/user/prove-kyc",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { ssn4: "6789" },
      response: { response: { individual: { ssn: "123456789", addresses: [{ region: "NJ" }] } } },
    },
    identityCheck: {
      endpoint: "POST /auth/user/check-id-comply?check_duplicate_accounts=false",
      headers: withHeaders.tokenJurisdictionAndJson,
      response: { verification_success: true, duplicate_account: null, applicant_id: null },
    },
    bankVerification: {
      endpoint: "POST /auth/user/trustly/kyc",
      headers: withHeaders.tokenJurisdictionAndJson,
      json: { transaction_id: "", amount: "25.00", currency: "USD" },
      response: { verification_success: true, deposit_status: "success" },
    },
  },
  [
    {
      backendSwitch: "verification.check",
      value: "bad",
      request: "identityCheck",
      response: { verification_success: false },
    },
    {
      backendSwitch: "verification.check",
      value: "force_idpv",
      request: "identityCheck",
      response: { force_idpv: true },
    },
    {
      backendSwitch: "verification.bank",
      value: "verified only",
      request: "bankVerification",
      response: { deposit_status: "failed" },
    },
  ],
);
