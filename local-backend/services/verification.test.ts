import { startBackend, withHeaders } from "../testing/backend.ts";

const { testRequests } = startBackend("verification");

testRequests(
  {
    prefill: {
      ask: "POST /auth/user/prove-kyc",
      headers: withHeaders.productAndJson,
      json: { ssn4: "6789" },
      gives: { response: { individual: { ssn: "123456789", addresses: [{ region: "NJ" }] } } },
    },
    identityCheck: {
      ask: "POST /auth/user/check-id-comply?check_duplicate_accounts=false",
      headers: withHeaders.productAndJson,
      gives: { verification_success: true, duplicate_account: null, applicant_id: null },
    },
    bankVerification: {
      ask: "POST /auth/user/trustly/kyc",
      headers: withHeaders.productAndJson,
      json: { transaction_id: "", amount: "25.00", currency: "USD" },
      gives: { verification_success: true, deposit_status: "success" },
    },
  },
  [
    ["verification.check", "bad", "identityCheck", 200, { verification_success: false }],
    ["verification.check", "force_idpv", "identityCheck", 200, { force_idpv: true }],
    ["verification.bank", "verified only", "bankVerification", 200, { deposit_status: "failed" }],
  ],
);
