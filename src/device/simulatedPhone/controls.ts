import { forgetRecordedCalls, onRecorded, recordedCalls } from "../recorder/recorder";
import { changeIpAddress } from "./compliance";
import { type DeepLink, type Push, phone } from "./phone";

/** Controls the simulated phone. In the preview it is `window.phone`, for browser tests, the console and the control panel. */
export const controls = {
  /** The phone's state, which outlives a reload of the app. */
  get: phone.get,
  set: phone.set,

  /** Opens a link to the app, as another app would. */
  openLink(link: string) {
    controls.toForeground();
    phone.links.send(link);
  },
  /** Delivers a campaign's link as the attribution service resolves it. */
  resolveDeepLink: (link: DeepLink) => phone.deepLinks.send(link),
  changeIpAddress,
  push: (payload: Push) => phone.pushes.send(payload),

  /** As on a real phone, a press that the app doesn't handle puts it into the background. */
  pressBack() {
    if (!phone.back.press()) controls.toBackground();
  },
  toBackground: () => phone.set({ appState: "background" }),
  toForeground: () => phone.set({ appState: "active" }),

  /** The recorded calls to one service, or to all, oldest first. */
  calls: recordedCalls,
  forgetCalls: forgetRecordedCalls,

  /** Calls the listener after every change of the phone and every recorded call. Returns an unsubscribe function. */
  onChange(listener: () => void) {
    const unsubscribePhone = phone.onChange(listener);
    const unsubscribeRecorder = onRecorded(listener);
    return () => {
      unsubscribePhone();
      unsubscribeRecorder();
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
