import { fireEvent, screen } from "@testing-library/react-native";
import { renderInApp } from "../../frame/renderInApp";
import { AddressStep } from "./AddressStep";

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

test("on a busy phone, a letter that is deleted before the next render doesn't come back", async () => {
  const setFieldValue = jest.fn();
  const values = { address: "", city: "Newar", americanState: "", zip: "" };
  await renderInApp(<AddressStep title="" values={values} {...{ setFieldValue, setAddressFormValues() {} }} />);
  for (const text of ["Newark", "Newar"]) await fireEvent.changeText(screen.getByLabelText("City"), text);
  expect(setFieldValue).toHaveBeenLastCalledWith("city", "Newar");
});
