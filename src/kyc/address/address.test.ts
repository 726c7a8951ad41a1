import { isPOBox, readAddress } from "./addressLookup";

test.each([
  ["P.O. Box 12", true],
  ["p o box", true],
  ["POBOX12", true],
  ["P.O.Box12", false],
  ["Post Office Box 12", false],
  ["12 Boxwood Rd", false],
])("%s is a PO box: %s", (text, expected) => expect(isPOBox(text)).toBe(expected));

const component = (long_name: string, ...types: string[]) => ({ long_name, types });

test("an incomplete place fills in only the fields that it has", () => {
  const components = [
    component("Main St", "route"),
    component("Essex County", "administrative_area_level_2", "political"),
    component("Puerto Rico", "administrative_area_level_1", "political"),
    component("07102", "postal_code"),
  ];
  expect(readAddress(components)).toEqual({
    address: "Main St",
    city: "Essex County",
    americanState: "",
    zip: "07102",
  });
});
