import { withFailureSwitch } from "../core/failureSwitches.ts";
import { morvaneRoutes, requireUser, throwIfRefused } from "../core/morvane.ts";
import { readJson, refuse, type Service, type ServiceRequest, type ServiceResponse } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import { aUserConfig } from "../world/records.ts";
import { states } from "../world/states.ts";
import { isExcluded, sentCode, type User, type UserSettings } from "../world/users.ts";
import { describeWallets } from "../world/wallets.ts";

/** The state in which the service locates the user: New Jersey unless changed. "00": none. */
const stateSwitch = defineSwitch("account.state", ["NJ", ...states.map(({ code }) => code), "00", "refused"]);
const configSwitch = defineSwitch("account.config", ["fine", "refused"]);
const failedChecksSwitch = defineSwitch("account.failedKycCount", ["unchanged", "0", "1", "2", "3"]);
const forceScanSwitch = defineSwitch("account.forceIdpv", ["unchanged", "true"]);
const firstDepositSwitch = defineSwitch("account.firstDeposit", ["unchanged", "none"]);
const dueDiligenceSwitch = defineSwitch("account.dueDiligence", ["unchanged", "EDD Success", "EDD Failed", "CDD"]);
const dueDiligenceReasonSwitch = defineSwitch("account.dueDiligenceReason", [
  "unchanged",
  "Mandatory",
  "Passive",
  "Unknown Source",
]);
/** How the service responds to codes from text messages and e-mails. */
const codeSwitch = defineSwitch("account.codes", ["checked", "wrong", "wrong, with status 200", "too many"]);
const settingsSwitch = defineSwitch("account.settings", ["fine", "refused"]);
const biometricsSwitch = defineSwitch("account.biometrics", ["fine", "refused"]);

const success = { json: { success: true } };

function describeConfig(user: User) {
  const { flags } = user;
  return {
    ...aUserConfig(),
    ...flags,
    FAILED_KYC_COUNT:
      failedChecksSwitch.value === "unchanged" ? flags.FAILED_KYC_COUNT : Number(failedChecksSwitch.value),
    FORCE_IDPV: forceScanSwitch.value === "true" || flags.FORCE_IDPV,
    HAS_USER_DEPOSITED: firstDepositSwitch.value === "unchanged" && flags.HAS_USER_DEPOSITED,
    USER_DUE_DILIGENCE: dueDiligenceSwitch.value === "unchanged" ? flags.USER_DUE_DILIGENCE : dueDiligenceSwitch.value,
    USER_DUE_DILIGENCE_REASON:
      dueDiligenceReasonSwitch.value === "unchanged" ? flags.USER_DUE_DILIGENCE_REASON : dueDiligenceReasonSwitch.value,
    GLOBAL_USER_EMAIL: user.email,
    GLOBAL_USER_ID: user.id,
    USER_IS_SELF_EXCLUDED: isExcluded(user),
    USER_CREATED_AT_TIMESTAMP_MS: user.createdAt,
  };
}

const describeUser = (user: User) => ({
  username: user.username,
  email: user.email,
  phone_number: user.phone,
  phone_number_country_code: "+1",
  first_name: user.firstName,
  last_name: user.lastName,
  national_id: user.nationalId.slice(-4),
  signup_code: user.signupCode,
  kyc_verified: user.flags.USER_KYC,
  dob: { dob_day: user.dateOfBirth.day, dob_month: user.dateOfBirth.month, dob_year: user.dateOfBirth.year },
  address: {
    street_name: user.address.street,
    city: user.address.city,
    state: user.address.state,
    post_code: user.address.postCode,
    country: user.address.country,
  },
});

type PersonalDetails = {
  first_name: string;
  last_name: string;
  street_name: string;
  city: string;
  state: string;
  post_code: string;
  country: string;
  national_id: string;
  date_of_birth: { dob_day: number; dob_month: number; dob_year: number };
};

const fieldPatterns: Record<keyof Omit<PersonalDetails, "date_of_birth">, RegExp> = {
  first_name: /\S/,
  last_name: /\S/,
  street_name: /\S/,
  city: /\S/,
  state: /^[A-Z]{2}$/,
  post_code: /^\d{5}$/,
  country: /^US$/,
  national_id: /^(\d{4}|\d{9})$/,
};

function savePersonalDetails(user: User, details: PersonalDetails) {
  for (const [name, pattern] of Object.entries(fieldPatterns))
    if (!pattern.test(String(details[name as keyof typeof fieldPatterns] ?? "")))
      refuse(422, "invalid_field", `The field ${name} is missing or wrong.`);
  const { dob_day: day, dob_month: month, dob_year: year } = details.date_of_birth ?? {};
  // `Date` turns February 30 into March 2.
  const date = new Date(Date.UTC(year, month - 1, day));
  const isValidDate = date.getUTCDate() === day && date.getUTCMonth() === month - 1;
  if (!isValidDate) refuse(422, "invalid_field", "The date of birth is missing or wrong.");
  user.firstName = details.first_name;
  user.lastName = details.last_name;
  user.nationalId = details.national_id;
  user.dateOfBirth = { day, month, year };
  user.address = {
    street: details.street_name,
    city: details.city,
    state: details.state,
    postCode: details.post_code,
    country: details.country,
  };
}

function checkCode(code: string | undefined) {
  if (codeSwitch.value === "too many") refuse(429, "max_attempts_reached", "Too many attempts. Try again later.");
  if (codeSwitch.value === "wrong" || code !== sentCode) refuse(400, "incorrect_code", `${code} is not the code.`);
}

const changeEmail = withFailureSwitch("account.email", (user: User, email: string, code: string | undefined) => {
  checkCode(code);
  user.email = email;
});

const changePhone = withFailureSwitch("account.phone", (user: User, phone: string) => {
  if (!/^\+1[2-9]\d{9}$/.test(phone)) refuse(422, "invalid_field", `${phone} is no phone number.`);
  user.unconfirmedPhone = phone;
});

async function changeUser(request: ServiceRequest): Promise<ServiceResponse> {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  type Change = { email: string } | { phone_number: string; phone_number_country_code: string } | PersonalDetails;
  const { code, address } = readJson<{ code?: string; address?: Change }>(request);
  if (!address) refuse(422, "invalid_field", "There is nothing to change.");
  if ("email" in address) await changeEmail(user, address.email, code);
  else if ("phone_number" in address) await changePhone(user, address.phone_number);
  else savePersonalDetails(user, address);
  return success;
}

const settingValues: Record<keyof UserSettings, readonly unknown[]> = {
  accept_all_odds_changes: [true, false],
  accept_multiplier_changes: ["NONE", "HIGHER", "ALL"],
  accept_edge_combos: ["UNDEFINED", "ENABLED", "DISABLED"],
  odds_format: ["DECIMAL", "AMERICAN"],
};

function changeSettings(request: ServiceRequest): ServiceResponse {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  throwIfRefused(settingsSwitch);
  const changes = readJson<Partial<UserSettings>>(request);
  for (const [name, value] of Object.entries(changes))
    if (!settingValues[name as keyof UserSettings]?.includes(value))
      refuse(422, "invalid_field", `${name} can't be ${value}.`);
  Object.assign(user.settings, changes);
  return { json: { data: user.settings } };
}

/** The signed-in user's account. */
const account: Service = {
  routes: morvaneRoutes({
    "GET /user/state": () => {
      if (stateSwitch.value === "refused") refuse(503, "state_unknown", "The look-up is out of order.");
      return { json: { data: { state: stateSwitch.value } } };
    },
    "POST /auth/user/record-login": (request) => {
      requireUser(request, { jurisdiction: "may be empty" });
      return success;
    },
    "GET /auth/user/config": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty" });
      throwIfRefused(configSwitch);
      return { json: { data: { config: describeConfig(user) }, ...describeWallets(user) } };
    },
    "GET /auth/user/user-information": (request) => ({
      json: { data: describeUser(requireUser(request, { jurisdiction: "may be empty" })) },
    }),
    "PUT /auth/user/user-information": changeUser,
    "GET /auth/user/settings": (request) => ({
      json: { data: requireUser(request, { jurisdiction: "may be empty" }).settings },
    }),
    "PUT /auth/user/settings": changeSettings,
    "PUT /auth/user/user-attributes": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      const { appsflyer_id: installId } = readJson<{ appsflyer_id?: string }>(request);
      user.flags.APPSFLYER_ID = installId ?? refuse(422, "invalid_field", "appsflyer_id is missing.");
      return success;
    },
    "PUT /auth/user/user-security": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      throwIfRefused(biometricsSwitch);
      const { biometric_enabled: isEnabled } = readJson<{ biometric_enabled?: boolean }>(request);
      user.flags.IS_BIOMETRIC_ENABLED = isEnabled ?? refuse(422, "invalid_field", "biometric_enabled is missing.");
      return success;
    },
    "POST /auth/user/disable": withFailureSwitch("account.closure", (request: ServiceRequest) => {
      requireUser(request, { jurisdiction: "may be empty" }).account = "closed";
      return success;
    }),

    "GET /auth/user/send-verify-code": withFailureSwitch("account.codeSending", (request: ServiceRequest) => {
      requireUser(request, { jurisdiction: "may be empty" });
      if (!["SMS", "EMAIL"].includes(request.url.searchParams.get("send_by") ?? ""))
        refuse(422, "invalid_field", "send_by must be SMS or EMAIL.");
      if (codeSwitch.value === "too many") refuse(429, "max_attempts_reached", "Too many attempts. Try again later.");
      return success;
    }),
    "POST /auth/user/verify-code": withFailureSwitch("account.codeCheck", (request: ServiceRequest) => {
      requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      if (codeSwitch.value === "wrong, with status 200") return { json: { success: false } };
      checkCode(readJson<{ code: string }>(request).code);
      return success;
    }),
    "POST /auth/user/update-password": withFailureSwitch("account.password", (request: ServiceRequest) => {
      const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      const { password1, password2 } = readJson<{ password1: string; password2: string }>(request);
      if (!password1 || password1 !== password2) refuse(422, "invalid_field", "The passwords differ.");
      user.password = password1;
      return { json: { data: { update: true } } };
    }),
    "POST /auth/user/confirm-channel": withFailureSwitch("account.phoneConfirmation", (request: ServiceRequest) => {
      const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      if (readJson<{ channel: string }>(request).channel !== "PHONE_NUMBER")
        refuse(422, "invalid_field", "The channel is unknown.");
      user.phone = user.unconfirmedPhone ?? user.phone;
      return success;
    }),
  }),
};

export default account;
