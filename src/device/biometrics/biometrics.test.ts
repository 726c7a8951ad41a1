import * as library from "expo-local-authentication";
import { biometrics } from "./biometrics.ts"; // an iPhone's, not the simulated phone's

jest.mock("../platform/platform", () => ({ isAndroid: false }));

const { SecurityLevel } = library;

test.each([
  ["has a face", { level: SecurityLevel.BIOMETRIC_STRONG, hasHardware: true, isEnrolled: true }, true],
  ["has only a code", { level: SecurityLevel.SECRET, hasHardware: true, isEnrolled: false }, true],
  ["refused Face ID", { level: SecurityLevel.SECRET, hasHardware: false, isEnrolled: false }, false],
])("an iPhone whose user %s", async (_, { level, hasHardware, isEnrolled }, isPermitted) => {
  jest.spyOn(library, "getEnrolledLevelAsync").mockResolvedValue(level);
  jest.spyOn(library, "hasHardwareAsync").mockResolvedValue(hasHardware);
  jest.spyOn(library, "isEnrolledAsync").mockResolvedValue(isEnrolled);
  jest
    .spyOn(library, "supportedAuthenticationTypesAsync")
    .mockResolvedValue([library.AuthenticationType.FACIAL_RECOGNITION]);
  expect(await biometrics.getSensor()).toEqual({ available: true, biometryType: "FaceID" });
  expect(await biometrics.isPermitted()).toBe(isPermitted);
});
