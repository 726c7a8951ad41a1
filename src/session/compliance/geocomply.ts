import { findNativeModule } from "../../device/nativeModules/nativeModules";
import type { DecodedLocation } from "./client/answers";

export type { DecodedLocation };

/** The native module that proves to the compliance service where the phone is. Browsers have none. */
export const GEOCOMPLY_MODULE = "RNGeoComplySdkWrapperModule";

/** Nothing here can prove a place, as in a browser: trying again won't help. */
export class NoProofHereError extends Error {
  name = "NoProofHereError";
}

export function demandProofModule() {
  if (!findNativeModule(GEOCOMPLY_MODULE)) throw new NoProofHereError();
}

type Methods = Record<string, (...parameters: unknown[]) => Promise<unknown>>;

/** Whether the module has done what it was asked. `log` is its answer or the failure as a text. Never fails. */
const command =
  (method: string) =>
  async (...parameters: unknown[]) => {
    try {
      const module = findNativeModule<Methods>(GEOCOMPLY_MODULE);
      if (!module?.[method]) throw new Error(`${GEOCOMPLY_MODULE} has no ${method} here`);
      return { isDone: true, log: String(await module[method](...parameters)) };
    } catch (error) {
      return { isDone: false, log: String(error) };
    }
  };

/** What the app asks of the native module, and the events that it hears from it. */
export const geocomply = {
  GEOLOCATION_AVAILABLE_EVENT: "onGeolocationAvailable",
  MYIP_SUCCESS_EVENT: "onMyIpSuccessEvent",

  requestGeolocation: command("requestGeolocation"),
  startMyIpService: command("startMyIpService"),
  ackMyIpSuccess: command("ackMyIpSuccess"),
};

/** What the user can do about a refusal; empty when the service gave no advice. */
export function getGeoComplyErrorMessage(decoded?: DecodedLocation) {
  const advice = decoded?.original_payload?.nodes?.troubleshooter?.message ?? [];
  return [advice]
    .flat()
    .map(({ content = "" }) => content)
    .join("\n");
}
