import { position } from "../../device/position/position";

export const getLocationPermissionStatus = () => position.getPermission();

export const checkLocationPermissionGranted = async () => (await position.getPermission()) === "granted";

/** Asks the user, where the system still allows it. */
export const requestLocationPermission = () => position.requestPermission();
