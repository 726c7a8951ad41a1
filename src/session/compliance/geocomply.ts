import { findNativeModule } from "../../device/nativeModules/nativeModules";
import type { DecodedLocation } from "./client/answers";
import { ReasonCode } from "./client/reasonCodes";

export type { DecodedLocation };

/** The native module that proves to the compliance service where the phone is. Browsers have none. */
export const GEOCOMPLY_MODULE = "RNGeoComplySdkWrapperModule";

/** Nothing here can prove a place, as in a browser: trying again won't help. */
export class NoProofHereError extends Error {
  name = "NoProofHereError";
}

/** Whether this device can prove its place at all. Without that nothing can be placed. */
export const canProvePlace = () => Boolean(findNativeModule(GEOCOMPLY_MODULE));

export function demandProofModule() {
  if (!canProvePlace()) throw new NoProofHereError();
}

const STATUS_SUCCESS = 1;
const STATUS_FAILED = 0;

/** `log` is the answer or the failure as a text. */
type BridgeResult = { code: typeof STATUS_SUCCESS | typeof STATUS_FAILED; log: string };
/** Holds the answer itself, too, unless it failed. */
type BridgeAnswer = BridgeResult & { result?: unknown };

/** Of these the app itself calls only those of the module's contract. */
type Methods = Partial<Record<string, (...parameters: unknown[]) => Promise<unknown>>>;

/** Calls the module and gives its answer. Never fails: a refusal and a missing module are results too. */
const query =
  (method: string) =>
  async (...parameters: unknown[]): Promise<BridgeAnswer> => {
    try {
      const module = findNativeModule(GEOCOMPLY_MODULE) as Methods | null;
      if (!module?.[method]) throw new Error(`${GEOCOMPLY_MODULE} has no ${method} here`);
      const result = await module[method](...parameters);
      return { code: STATUS_SUCCESS, log: String(result), result };
    } catch (error) {
      return { code: STATUS_FAILED, log: String(error) };
    }
  };

/** The same for what is asked to be done: whether it was is all that the answer says. */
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

/** What the app can ask of the native module, the events that it sends, and the reasons to ask. */
export const geocomply = () => bridge;

/** What the user can do about a refusal; empty when the service gave no advice. */
export function getGeoComplyErrorMessage(decoded?: DecodedLocation) {
  const advice = decoded?.original_payload?.nodes?.troubleshooter?.message ?? [];
  return [advice]
    .flat()
    .map(({ content = "" }) => content)
    .join("\n");
}
