import type { ResolvedDeepLink } from "../attribution/resolvedDeepLink";
import type { PushPayload } from "../marketing/types";
import { forgetRecordedCalls, onRecorded, recordedCalls } from "../recorder/recorder";
import { changeIpAddress } from "./compliance";
import { phone } from "./phone";

/**
 * The hand that holds the simulated phone: `window.phone` in the preview, for browser tests, the console and the
 * controls beside the phone.
 */
export const controls = {
  /** What the phone is like. Stays so when the app is loaded again. */
  get: phone.get,
  set: phone.set,

  /** Follows a link of the app from outside. */
  openLink(link: string) {
    controls.toForeground();
    phone.links.send(link);
  },
  /** Delivers a campaign's link as the attribution service resolves it. */
  resolveDeepLink: (link: ResolvedDeepLink) => phone.deepLinks.send(link),
  changeIpAddress,
  push: (payload: PushPayload) => phone.pushes.send(payload),

  /** A press that nothing in the app takes leaves the app, as on a real phone. */
  pressBack() {
    if (!phone.back.press()) controls.toBackground();
  },
  toBackground: () => phone.set({ appState: "background" }),
  toForeground: () => phone.set({ appState: "active" }),

  /** What the app told services and the phone, oldest first: of one service or of all. */
  calls: recordedCalls,
  forgetCalls: forgetRecordedCalls,

  /** Hears of every change of the phone and every recorded call. */
  onChange(listener: () => void) {
    const stops = [phone.onChange(listener), onRecorded(listener)];
    return () => {
      for (const stop of stops) stop();
    };
  },
};

export type PhoneControls = typeof controls;

declare global {
  interface Window {
    /** Only in the preview. */
    phone?: PhoneControls;
  }
}
