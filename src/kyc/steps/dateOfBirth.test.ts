import { validateDob } from "./dateOfBirth";

test.each([
  ["on the 21st birthday", "03102005", "2026-03-10T00:00", true],
  ["a minute before the 21st birthday", "03102005", "2026-03-09T23:59", false],
  ["born on a leap day, the last of February", "02292004", "2025-02-28T23:59", false],
  ["born on a leap day, the first of March", "02292004", "2025-03-01T00:00", true],
  ["the 31st of April", "04311990", "2026-03-10", true],
  ["a thirteenth month", "13011990", "2026-03-10", false],
  ["too long ago", "01011899", "2026-03-10", false],
  ["incomplete", "0704199", "2026-03-10", false],
])("whether a date of birth is accepted: %s (%s, entered on %s)", (_, born, now, isOldEnough) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(validateDob(born)).toBe(isOldEnough);
});
