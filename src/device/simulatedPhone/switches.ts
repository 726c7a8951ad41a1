/** What a phone's user and place decide about it. The first of each is a usual phone's. */
export const switches = {
  location: ["found", "not found", "switched off"],
  /** What unlocks it besides its code. "refused": a face, but not for this app. */
  lock: ["face", "refused", "code alone", "none"],
  /** Those that the app has declared: others stay hidden from it. */
  otherApps: ["installed", "missing"],
  /** What pages in web views have stored stays until the app clears it. */
  cookies: ["kept", "forgotten"],
} as const;

export type SwitchName = keyof typeof switches;
export type Switches = { [Name in SwitchName]: (typeof switches)[Name][number] };

export const usualSwitches: Switches = { location: "found", lock: "face", otherApps: "installed", cookies: "kept" };
