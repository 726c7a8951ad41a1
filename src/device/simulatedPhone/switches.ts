/** The environments that a build can name. */
export const environments = ["staging", "production", "dev", "GLI", "playground"] as const;
export type EnvironmentName = (typeof environments)[number];

/** What the user can switch on a phone. The first value of each is the default. */
export const switches = {
  location: ["found", "not found", "switched off"],
  /** What unlocks the phone besides its code. "face, not permitted": the user doesn't let this app use Face ID. */
  lock: ["face", "face, not permitted", "code alone", "none"],
  /** All apps except those that every phone has. */
  otherApps: ["installed", "missing"],
  /** Whether web views keep their cookies until the app clears them. */
  cookies: ["kept", "forgotten"],
} as const;

export type SwitchName = keyof typeof switches;
export type Switches = { [Name in SwitchName]: (typeof switches)[Name][number] };

export const defaultSwitches: Switches = { location: "found", lock: "face", otherApps: "installed", cookies: "kept" };
