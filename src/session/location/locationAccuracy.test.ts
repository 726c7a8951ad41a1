import * as platform from "../../device/platform/platform";
import { position } from "../../device/position/position";
import { phone } from "../../device/simulatedPhone/phone";
import { validateLocationAccuracy } from "./locationAccuracy";

jest.mock("../../device/platform/platform", () => ({
  __esModule: true,
  ...jest.requireActual("../../device/platform/platform"),
  isIos: false,
}));

afterEach(() => {
  jest.restoreAllMocks();
  phone.reset();
});

const refused = "Full location accuracy not granted.";

test.each<[string, Partial<ReturnType<typeof phone.get>>, { isIos?: boolean; asked: number; error?: string }]>([
  ["an exact place", {}, { asked: 0 }],
  ["a rough place that the user makes exact", { accuracy: "reduced" }, { asked: 1 }],
  ["a rough place that stays so", { accuracy: "reduced", grantsLocation: false }, { asked: 1, error: refused }],
  ["no place until the user is asked", { locationPermission: "denied" }, { asked: 1 }],
  ["no place at all", { locationPermission: "blocked" }, { asked: 1, error: refused }],
  ["a rough place that the user makes exact", { accuracy: "reduced" }, { isIos: true, asked: 1 }],
  ["no place", { locationPermission: "denied" }, { isIos: true, asked: 0, error: "Can not check accuracy." }],
])("with %s (%j) %j", async (_, state, { isIos = false, asked, error }) => {
  jest.replaceProperty(platform, "isIos", isIos);
  const ask = jest.spyOn(position, "requestFullAccuracy");
  phone.set(state);
  const outcome = await validateLocationAccuracy().catch(String);
  if (error) expect(outcome).toContain(`CreateEntryAccuracyError: ${error}`);
  else expect(outcome).toBeUndefined();
  expect(ask).toHaveBeenCalledTimes(asked);
});
