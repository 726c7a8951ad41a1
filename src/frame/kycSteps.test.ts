import { getInitialKycScreens, getNextKycScreen } from "./kycSteps";

/** The way from a step to the check. */
function wayFrom(step: string, place: Parameters<typeof getNextKycScreen>[1]) {
  const way = [step];
  while (way.length < 10 && way.at(-1) !== "KycVerifyingIdentity") way.push(getNextKycScreen(way.at(-1) ?? "", place));
  return way.slice(1, -1).join(" ").replaceAll("Kyc", "");
}

test.each([
  ["KycSsn", { isFirstAttempt: true, isDobFirst: false }, "FirstLastName Dob HomeAddress Acknowledgements"],
  ["KycDob", { isFirstAttempt: true, isDobFirst: true }, "Ssn FirstLastName HomeAddress Acknowledgements"],
  ["KycSsn", { isFirstAttempt: false, isDobFirst: true }, "FirstLastName Dob HomeAddress Acknowledgements"],
  ["KycSsnRetry", { isFirstAttempt: false }, "ReviewPersonalInfo AcknowledgementsRetry"],
] as const)("from %s with %j: %s", (first, place, steps) => expect(wayFrom(first, place)).toBe(steps));

test("verification begins with the date of birth only at the first attempt", () => {
  expect(getInitialKycScreens({ isDobFirst: true })).toEqual(["KycDob", "KycSsn", "KycScanId"]);
  expect(getInitialKycScreens()).toEqual(["KycSsn", "KycSsn", "KycScanId"]);
});
