import { formatNorthAmericanPhoneNumber, isValidEmail, passwordRules } from "./credentialRules";

test.each([
  ["", "letter special_character number eight_characters"],
  ["abcdefgh", "special_character number"],
  ["/\\é١", "letter special_character number eight_characters"],
  ["abcdef 1", ""],
  ["-^]1`|~A", ""],
])("the password %j lacks: %s", (password, lacking) => {
  const unmet = Object.entries(passwordRules).filter(([, isMet]) => !isMet(password));
  expect(unmet.map(([name]) => name.replace(/^password_validation_(one_)?|_minimum$/g, "")).join(" ")).toBe(lacking);
});

test.each([
  ["a@b.c", true],
  ["a@b..c", true],
  ["a@b", false],
  ["a@b@c.d", false],
  ["a@.c", false],
  ["a@b.c ", false],
  ["@b.c", false],
])("%j as an e-mail address: %s", (text, isValid) => expect(isValidEmail(text)).toBe(isValid));

test.each([
  ["2015550123", "(201) 555-0123"],
  ["1015550123", "1015550123"],
  ["201555012", "201555012"],
])("the phone number %s is shown as %s", (digits, shown) => {
  expect(formatNorthAmericanPhoneNumber(digits).replace("\u00a0", " ").replaceAll("\u2060", "")).toBe(shown);
});
