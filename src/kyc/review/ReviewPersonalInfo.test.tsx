import { act, screen } from "@testing-library/react-native";
import { renderInApp } from "../../frame/renderInApp";
import { useKycFieldsStore } from "../kycFields";
import ReviewPersonalInfo from "./ReviewPersonalInfo";

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

test("the identity can't be checked with a half-typed date of birth", async () => {
  const { setFieldValue } = useKycFieldsStore.getState();
  setFieldValue("dateOfBirth", "0704");
  await renderInApp(<ReviewPersonalInfo />);
  expect(screen.getByRole("button", { name: "Next" })).toBeDisabled();
  await act(async () => setFieldValue("dateOfBirth", "07041990"));
  expect(screen.getByRole("button", { name: "Next" })).toBeEnabled();
});
