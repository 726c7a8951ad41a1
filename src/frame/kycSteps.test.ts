import { getInitialKycScreens, getNextKycScreen } from "./kycSteps";

/** Returns the names of the screens between a step and the identity check, without the prefix "Kyc". */
function stepsAfter(step: string, attempt: Parameters<typeof getNextKycScreen>[1]) {
  const screens = [step];
  while (screens.length < 10 && screens.at(-1) !== "KycVerifyingIdentity")
    screens.push(getNextKycScreen(screens.at(-1) ?? "", attempt));
  return screens.slice(1, -1).join(" ").replaceAll("Kyc", "");
}

test.each([
  ["KycSsn", { isFirstAttempt: true, isDobFirst: false }, "FirstLastName Dob HomeAddress Acknowledgements"],
  ["KycDob", { isFirstAttempt: true, isDobFirst: true }, "Ssn FirstLastName HomeAddress Acknowledgements"],
  ["KycSsn", { isFirstAttempt: false, isDobFirst: true }, "FirstLastName Dob HomeAddress Acknowledgements"],
  ["KycSsnRetry", { isFirstAttempt: false }, "ReviewPersonalInfo AcknowledgementsRetry"],
] as const)("the steps after %s with %j are: %s", (first, attempt, steps) =>
  expect(stepsAfter(first, attempt)).toBe(steps),
);

test("`isDobFirst` only changes the first screen of the first attempt", () => {
  // The first screens of the first, second and third attempt.
  expect(getInitialKycScreens({ isDobFirst: true })).toEqual(["KycDob", "KycSsn", "KycScanId"]);
  expect(getInitialKycScreens()).toEqual(["KycSsn", "KycSsn", "KycScanId"]);
});
