import { act, renderHook } from "@testing-library/react-native";
import { morvane } from "../../foundation/rest/morvane";
import { inApp } from "../../frame/renderInApp";
import { useKycFieldsStore } from "../kycFields";
import { useProveKycMutation } from "../proveKyc";
import { validateDob } from "./dateOfBirth";

test.each([
  ["1990-07-04", "07041990"],
  ["1990-07", "02281990"],
  [undefined, "02281990"],
])("if the service's date of birth is %s, the typed 02281990 becomes %s", async (dob, expected) => {
  useKycFieldsStore.getState().setFieldValue("dateOfBirth", "02281990");
  jest.spyOn(morvane, "post").mockResolvedValue({ response: { individual: { firstName: "Ada", dob } } });
  const { result } = await renderHook(useProveKycMutation, { wrapper: inApp() });
  const fields = await act(() => result.current.mutateAsync());
  useKycFieldsStore.getState().setMultipleFieldValues(fields);
  expect(useKycFieldsStore.getState().values).toMatchObject({ firstName: "Ada", dateOfBirth: expected });
});

test.each([
  ["of a person on their 21st birthday", "03102005", "2026-03-10T00:00", true],
  ["of a person a minute before their 21st birthday", "03102005", "2026-03-09T23:59", false],
  ["of a person born on a leap day, on the last of February", "02292004", "2025-02-28T23:59", false],
  ["of a person born on a leap day, on the first of March", "02292004", "2025-03-01T00:00", true],
  ["on the 31st of April, which counts as the 1st of May", "04311990", "2026-03-10", true],
  ["with a thirteenth month", "13011990", "2026-03-10", false],
  ["before 1900", "01011899", "2026-03-10", false],
  ["that is incomplete", "0704199", "2026-03-10", false],
])("a date of birth %s (%s, entered on %s) is accepted: %s", (_, dateOfBirth, now, isAccepted) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(validateDob(dateOfBirth)).toBe(isAccepted);
});
