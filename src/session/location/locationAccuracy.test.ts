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

const notGranted = "Full location accuracy not granted.";

test.each<
  [
    name: string,
    phoneState: Partial<ReturnType<typeof phone.get>>,
    expected: { isIos?: boolean; promptCount: number; error?: string },
  ]
>([
  ["an exact location", {}, { promptCount: 0 }],
  ["an approximate location that the user makes exact", { accuracy: "reduced" }, { promptCount: 1 }],
  [
    "an approximate location that the user keeps",
    { accuracy: "reduced", grantsLocation: false },
    { promptCount: 1, error: notGranted },
  ],
  ["no permission until the user is asked", { locationPermission: "denied" }, { promptCount: 1 }],
  [
    "a permission that was denied permanently",
    { locationPermission: "blocked" },
    { promptCount: 1, error: notGranted },
  ],
  ["an approximate location that the user makes exact", { accuracy: "reduced" }, { isIos: true, promptCount: 1 }],
  [
    "no permission",
    { locationPermission: "denied" },
    { isIos: true, promptCount: 0, error: "Can not check accuracy." },
  ],
])(
  "wagers need the exact location: with %s (phone: %j), the result is %j",
  async (_, phoneState, { isIos = false, promptCount, error }) => {
    jest.replaceProperty(platform, "isIos", isIos);
    const requestFullAccuracy = jest.spyOn(position, "requestFullAccuracy");
    phone.set(phoneState);
    const outcome = await validateLocationAccuracy().catch(String);
    if (error) expect(outcome).toContain(`CreateEntryAccuracyError: ${error}`);
    else expect(outcome).toBeUndefined();
    expect(requestFullAccuracy).toHaveBeenCalledTimes(promptCount);
  },
);
