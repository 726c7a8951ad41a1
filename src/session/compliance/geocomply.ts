import { findNativeModule } from "../../device/nativeModules/nativeModules";
import { ReasonCode } from "./client/reasonCodes";
import type { DecodedLocation } from "./client/responses";

export type { DecodedLocation };

/** The native module that proves the phone's location to the compliance service. Browsers have none. */
export const GEOCOMPLY_MODULE = "RNGeoComplySdkWrapperModule";

/** This device can't prove its location: browsers never can. Retrying won't help. */
export class LocationProofUnavailableError extends Error {
  name = "LocationProofUnavailableError";
}

/** Whether this device can prove its location. If not, nothing can be wagered. */
export const canProveLocation = () => Boolean(findNativeModule(GEOCOMPLY_MODULE));

export function requireProofModule() {
  if (!canProveLocation()) throw new LocationProofUnavailableError();
}

const STATUS_SUCCESS = 1;
const STATUS_FAILED = 0;

/** `log` is the response or the error as a text. */
type BridgeResult = { code: typeof STATUS_SUCCESS | typeof STATUS_FAILED; log: string };
/** `result` is the module's response. It is missing if the call failed. */
type BridgeResponse = BridgeResult & { result?: unknown };

type Methods = Partial<Record<string, (...parameters: unknown[]) => Promise<unknown>>>;

/** Calls the module and returns its response. Never fails: the result says whether the module is missing or has rejected the call. */
const query =
  (method: string) =>
  async (...parameters: unknown[]): Promise<BridgeResponse> => {
    try {
      const module = findNativeModule(GEOCOMPLY_MODULE) as Methods | null;
      if (!module?.[method]) throw new Error(`${GEOCOMPLY_MODULE} has no ${method} here`);
      const result = await module[method](...parameters);
      return { code: STATUS_SUCCESS, log: String(result), result };
    } catch (error) {
      return { code: STATUS_FAILED, log: String(error) };
    }
  };

/** Like `query`, but without the `result`. */
const command = (method: string) => {
  const call = query(method);
  return async (...parameters: unknown[]): Promise<BridgeResult> => {
    const { code, log } = await call(...parameters);
    return { code, log };
  };
};

const bridge = {
  STATUS_SUCCESS,
  STATUS_FAILED,

  GEOCOMPLY_GEOLOCATION_AVAILABLE_EVENT: "onGeolocationAvailable",
  GEOCOMPLY_GEOLOCATION_FAILED_EVENT: "onGeoComplyError",
  GEOCOMPLY_MYIP_SUCCESS_EVENT: "onMyIpSuccessEvent",
  GEOCOMPLY_MYIP_FAILED_EVENT: "onMyIpFailedEvent",
  GEOCOMPLY_GEOLOCATION_CANCELLATION_FINISHED_EVENT: "onGeolocationCancellationFinishedEvent",
  GEOCOMPLY_GEOLOCATION_STOPPED_UPDATING_EVENT: "onGeolocationStoppedUpdatingEvent",
  GEOCOMPLY_GEOLOCATION_BLUETOOTH_ERROR_EVENT: "onGeolocationBluetoothErrorEvent",

  onRequestGeoLocation: command("requestGeolocation"),
  onCancelCurrentGeolocation: command("cancelCurrentGeolocation"),
  onIsGeolocationInProgress: query("isGeolocationInProgress"),
  onStartUpdating: command("startUpdating"),
  onStopUpdating: command("stopUpdating"),
  onIsIndoorUpdating: query("isIndoorUpdating"),
  onStartMyIpService: command("startMyIpService"),
  onStopMyIpService: command("stopMyIpService"),
  onAckMyIpSuccess: command("ackMyIpSuccess"),
  onIsMyIpServiceRunning: query("isMyIpServiceRunning"),
  onGetCurrentUserSessionID: query("getCurrentUserSessionID"),
  onInvalidateUserSession: command("invalidateUserSession"),
  onGetReasonCode: query("getReasonCode"),

  ReasonCode,
} as const;

export const geocomply = () => bridge;

/** Returns what the user can do about a rejected location, or an empty text if the service gave no advice. */
export function getGeoComplyErrorMessage(decoded?: DecodedLocation) {
  const advice = decoded?.original_payload?.nodes?.troubleshooter?.message ?? [];
  // The service sends one message or a list of them.
  return [advice]
    .flat()
    .map(({ content = "" }) => content)
    .join("\n");
}
