import * as library from "expo-local-authentication";
// With its extension, this is the module for real phones. Without it, tests get the simulated phone's.
import { biometrics } from "./biometrics.ts";

jest.mock("../platform/platform", () => ({ isAndroid: false }));

const { SecurityLevel } = library;

type Sensor = { level: number; hasHardware: boolean; isEnrolled: boolean };

test.each<[user: string, sensor: Sensor, isPermitted: boolean]>([
  ["has Face ID", { level: SecurityLevel.BIOMETRIC_STRONG, hasHardware: true, isEnrolled: true }, true],
  ["has only a passcode", { level: SecurityLevel.SECRET, hasHardware: true, isEnrolled: false }, true],
  // To an app without the permission, iOS reports no hardware.
  ["denied Face ID to the app", { level: SecurityLevel.SECRET, hasHardware: false, isEnrolled: false }, false],
])(
  "an iPhone whose user %s counts as one with Face ID, and reports whether the app may use it",
  async (_, { level, hasHardware, isEnrolled }, isPermitted) => {
    jest.spyOn(library, "getEnrolledLevelAsync").mockResolvedValue(level);
    jest.spyOn(library, "hasHardwareAsync").mockResolvedValue(hasHardware);
    jest.spyOn(library, "isEnrolledAsync").mockResolvedValue(isEnrolled);
    jest
      .spyOn(library, "supportedAuthenticationTypesAsync")
      .mockResolvedValue([library.AuthenticationType.FACIAL_RECOGNITION]);
    expect(await biometrics.getSupport()).toEqual({ available: true, biometryType: "FaceID" });
    expect(await biometrics.isPermitted()).toBe(isPermitted);
  },
);
