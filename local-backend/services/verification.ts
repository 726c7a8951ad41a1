import { withFailureSwitch, withMoneyFailureSwitch } from "../core/failureSwitches.ts";
import { morvaneRoutes, requireActiveUser, requireUser } from "../core/morvane.ts";
import type { ResponseTo } from "../core/responseTypes.ts";
import { readJson, refuse, type Service, type ServiceRequest } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { lastLocationOf } from "../world/locations.ts";
import { verify } from "../world/users.ts";
import { makeDeposit } from "../world/wallet/payments.ts";
import { toCents } from "../world/wallets.ts";
import { areDepositsEnabled } from "./states.ts";

const prefillSwitch = defineSwitch("verification.prefill", ["found", "without address", "empty", "refused"]);
const checkSwitch = defineSwitch("verification.check", ["good", "bad", "force_idpv", "broken"]);
const bankSwitch = defineSwitch("verification.bank", ["verified and deposited", "verified only", "refused", "broken"]);

function prefill(request: ServiceRequest): ResponseTo<"POST /auth/user/prove-kyc"> {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const { ssn4 = "" } = readJson<{ ssn4?: string }>(request);
  if (!/^\d{4}$/.test(ssn4)) refuse(422, "invalid_field", "ssn4 must be four digits.");
  if (prefillSwitch.value === "refused") refuse(404, "person_unknown", "Nobody was found.");
  if (prefillSwitch.value === "empty") return { json: { response: { individual: { addresses: [] } } } };
  const individual = {
    firstName: user.firstName || "Test",
    lastName: user.lastName || "User",
    dob: "1990-07-04",
    ssn: `12345${ssn4}`,
    ...(prefillSwitch.value === "found" && {
      addresses: [{ address: "12 Main St", city: "Newark", region: "NJ", postalCode: "07102-1234" }],
    }),
  };
  return { json: { response: { individual } } };
}

function checkIdentity(request: ServiceRequest): ResponseTo<"POST /auth/user/check-id-comply"> {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  if (!["true", "false"].includes(request.url.searchParams.get("check_duplicate_accounts") ?? ""))
    refuse(422, "invalid_field", "check_duplicate_accounts is missing.");
  if (checkSwitch.value === "broken") refuse(502, "provider_down", "The identity check is out of order.");
  const isVerified = checkSwitch.value === "good" && user.firstName !== "" && user.nationalId !== "";
  if (isVerified) verify(user);
  else user.flags.FAILED_KYC_COUNT += 1;
  user.flags.FORCE_IDPV = checkSwitch.value === "force_idpv";
  return {
    json: {
      verification_success: isVerified,
      verification_message: isVerified ? "Verified" : "We could not verify your identity.",
      duplicate_account: null,
      applicant_id: null,
      force_idpv: user.flags.FORCE_IDPV,
    },
  };
}

function verifyByBank(request: ServiceRequest): ResponseTo<"POST /auth/user/trustly/kyc"> {
  const user = requireActiveUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const { transaction_id: id, amount, currency } = readJson<Record<string, string | undefined>>(request);
  if (id === undefined || !/^\d+(\.\d{1,2})?$/.test(amount ?? "") || currency !== "USD")
    refuse(422, "invalid_field", "The deposit is incomplete.");
  // The id is empty if the bank's page hasn't told it to the app.
  if (id && !id.startsWith(`bank-${user.id}-`))
    refuse(404, "transaction_unknown", "This user hasn't signed in to the bank.");
  if (bankSwitch.value === "broken") refuse(502, "provider_down", "The bank can't be reached.");
  if (bankSwitch.value === "refused") return { json: { verification_success: false, deposit_status: "failed" } };
  verify(user);
  user.flags.TRUSTLY_COMPLETED = true;
  const wallet = request.headers.jurisdiction === "FANTASY" ? "fantasyWallet" : "wallet";
  const cents = toCents(Number(amount));
  const canDeposit =
    areDepositsEnabled(lastLocationOf(user) ?? String(request.headers.jurisdiction)) &&
    bankSwitch.value === "verified and deposited";
  const hasDeposited =
    canDeposit && makeDeposit({ user, wallet, cents, method: "trustly" }).status === "PAYMENT_CONFIRMED";
  return { json: { verification_success: true, deposit_status: hasDeposited ? "success" : "failed" } };
}

/** Identity verification: look-ups, checks and verification by a bank. */
const verification: Service = {
  routes: morvaneRoutes({
    "POST /auth/user/prove-kyc": prefill,
    "POST /auth/user/check-id-comply": withFailureSwitch("verification.checkRequest", checkIdentity),
    "POST /auth/user/trustly/kyc": withMoneyFailureSwitch("bankVerification", verifyByBank),
  }),
};

export default verification;
