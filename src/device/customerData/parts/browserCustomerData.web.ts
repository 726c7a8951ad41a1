import { storage } from "../../storage/storage.web";
import { needKey, needPublishedPage } from "../../vendors/browserService";
import type { CustomerData, CustomerDataSettings } from "../types";

/** The id of the user identified last. It outlives a reload, after which nobody signs in again. */
const USER_ID = "customer-data-user";

const newId = () =>
  Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, "0")).join("");

const anonymousId = newId();
let markStarted = () => {};
const started = new Promise<void>((resolve) => {
  markStarted = resolve;
});
let settings: Pick<CustomerDataSettings, "writeKey" | "dataPlaneUrl">;

/** Events from before the start wait for it: the state's settings, which hold the key, may come later. */
async function send(type: "identify" | "track", content: object) {
  const message = {
    ...content,
    type,
    anonymousId,
    userId: storage.getItem(USER_ID) ?? undefined,
    messageId: newId(),
    originalTimestamp: new Date().toISOString(),
  };
  await started;
  const response = await fetch(`${settings.dataPlaneUrl.replace(/\/+$/, "")}/v1/${type}`, {
    method: "POST",
    headers: { Authorization: `Basic ${btoa(`${settings.writeKey}:`)}`, "Content-Type": "application/json" },
    body: JSON.stringify(message),
    // The user may leave the page meanwhile.
    keepalive: true,
  });
  if (!response.ok) throw new Error(`The customer-data service answered ${response.status}`);
}

type Calls = { [Call in keyof CustomerData]: (...parameters: Parameters<CustomerData[Call]>) => unknown };

/** The service's plain requests, for which a browser needs no package. */
export const browserCustomerData: Calls = {
  start({ writeKey, dataPlaneUrl }) {
    needKey(writeKey, dataPlaneUrl);
    // A developer's own back end may hear of everything.
    if (new URL(dataPlaneUrl).origin !== location.origin) needPublishedPage();
    settings = { writeKey, dataPlaneUrl };
    markStarted();
  },
  identify(userId, traits, options) {
    storage.setItem(USER_ID, userId);
    return send("identify", { context: { ...options, traits } });
  },
  reset: () => storage.removeItem(USER_ID),
  track: (event, properties) => send("track", { event, properties }),
};
