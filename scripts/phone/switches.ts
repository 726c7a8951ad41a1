/** What a phone's user and place decide about it. The first of each is a usual phone's. */
export const switches = {
  location: ["found", "not found", "switched off"],
  /** What unlocks it, besides its code. "refused": by a face, but not for this app. */
  lock: ["face", "refused", "code alone", "none"],
  otherApps: ["installed", "missing"],
} as const;

export type SwitchName = keyof typeof switches;
export type Switches = { [Name in SwitchName]: (typeof switches)[Name][number] };

export const usualSwitches: Switches = { location: "found", lock: "face", otherApps: "installed" };
