import { record } from "../recorder/recorder";
import { phone } from "./phone";

const module = "RNGeoComplySdkWrapperModule";
const RESPONSE_TIME_MS = 100;
let isWatchingAddress = false;

/** The location-compliance module. The phone's `compliance` decides how it responds. */
export const complianceModule = {
  async requestGeolocation(options: { license: string }) {
    record("compliance", "requestGeolocation", options);
    const { compliance, withdrawnLicense, place } = phone.get();
    if (compliance === "refuses" || options.license === withdrawnLicense) throw new Error("The request was refused");
    if (compliance !== "silent") {
      const data = JSON.stringify({ jurisdiction: place, signature: "simulated-signature" });
      const payload = compliance === "fails" ? {} : { data }; // the module has no event for failures
      setTimeout(() => phone.moduleEvents.send({ module, event: "onGeolocationAvailable", payload }), RESPONSE_TIME_MS);
    }
    return true;
  },
  async startMyIpService(options: object) {
    record("compliance", "startMyIpService", options);
    isWatchingAddress = true;
  },
  async stopMyIpService() {
    record("compliance", "stopMyIpService");
    isWatchingAddress = false;
  },
  ackMyIpSuccess: async () => record("compliance", "ackMyIpSuccess"),
};

/** Simulates that the phone joins another network. The module reports it only after `startMyIpService`. */
export function changeIpAddress() {
  if (isWatchingAddress) phone.moduleEvents.send({ module, event: "onMyIpSuccessEvent", payload: {} });
}
