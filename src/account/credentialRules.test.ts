import { formatNorthAmericanPhoneNumber, isValidEmail, passwordRules } from "./credentialRules";

test.each([
  ["", ["one_letter", "one_special_character", "one_number", "eight_characters_minimum"]],
  ["abcdefgh", ["one_special_character", "one_number"]],
  // Only ASCII letters and digits count, and slashes aren't special characters.
  ["/\\é١", ["one_letter", "one_special_character", "one_number", "eight_characters_minimum"]],
  ["abcdef 1", []],
  ["-^]1`|~A", []],
])("the password %j breaks the rules %j", (password, brokenRules) => {
  const unmet = Object.entries(passwordRules).filter(([, isMet]) => !isMet(password));
  expect(unmet.map(([name]) => name.replace("password_validation_", ""))).toEqual(brokenRules);
});

test.each([
  ["a@b.c", true],
  ["a@b..c", true],
  ["a@b", false],
  ["a@b@c.d", false],
  ["a@.c", false],
  ["a@b.c ", false],
  ["@b.c", false],
])("%j is accepted as an e-mail address: %s", (text, isValid) => expect(isValidEmail(text)).toBe(isValid));

test.each([
  ["2015550123", "(201) 555-0123"],
  ["1015550123", "1015550123"], // no area code begins with 1
  ["201555012", "201555012"],
])("the phone number %s is shown as %s", (digits, shown) => {
  const formatted = formatNorthAmericanPhoneNumber(digits);
  const withoutSpecialSpaces = formatted.replace("\u00a0", " ").replaceAll("\u2060", "");
  expect(withoutSpecialSpaces).toBe(shown);
});
