import { PermissionsAndroid } from "react-native";
import { isAndroid } from "../platform/platform";
import type { Camera } from "./types";

// iOS asks the user itself when the page uses the camera.
export const camera: Camera = {
  hasPermission: async () => !isAndroid || PermissionsAndroid.check("android.permission.CAMERA"),
  requestPermission: async () =>
    !isAndroid || (await PermissionsAndroid.request("android.permission.CAMERA")) === "granted",
};
