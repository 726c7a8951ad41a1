import type { ConfigContext, ExpoConfig } from "expo/config";
import { withAndroidProject } from "./scripts/projects/android.ts";
import { withIosProject } from "./scripts/projects/ios.ts";
import { privacyManifest } from "./scripts/projects/privacy.ts";
import { otherApps } from "./src/device/platform/otherApps.ts";
import { defineConfig, ENVIRONMENTS, STAGING } from "./src/foundation/config/defineConfig.ts";

// What the phones' own projects need, as `expo prebuild` makes them. The web client reads app.json and would carry it.

const settings: Record<string, string | string[] | undefined> = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || "{}");
const environmentName = process.env.EXPO_PUBLIC_ENVIRONMENT?.toUpperCase();
const environment = ENVIRONMENTS.find((name) => name === environmentName) ?? STAGING;

function setting(name: string) {
  const [production = "", ...others] = [settings[name] ?? ""].flat();
  return defineConfig(production, ...others)[environment];
}

const appId = setting("BUNDLE_IDENTIFIER");
/** Stores take each number once. */
const buildNumber = process.env.BUILD_NUMBER || "1";

const writesProjects = process.argv.some((word) => word === "prebuild" || word.startsWith("run:"));
if (writesProjects && !(appId && environmentName))
  throw new Error("Set EXPO_PUBLIC_SETTINGS and EXPO_PUBLIC_ENVIRONMENT: the README's part on phone builds says how.");

const mark = "./assets/mark.png";
const dark = "#101114";
const purple = "#9F0CCC";

/** The web addresses that open the app. A back end on the developer's machine has none. */
const links = [
  { address: setting("APP_LINKS_ORIGIN") },
  { address: setting("APP_LINKS_URL"), pathPrefix: "/e/" },
  { address: `https://${setting("ONE_LINK_DOMAIN")}` },
].flatMap(({ address, pathPrefix }) => {
  const host = /^https:\/\/([\w.-]+)/.exec(address)?.[1];
  return host ? { scheme: "https", host, pathPrefix } : [];
});

const opening = { action: "VIEW", category: ["BROWSABLE", "DEFAULT"], autoVerify: true };

const android: ExpoConfig["android"] = {
  package: appId || undefined,
  versionCode: Number(buildNumber),
  adaptiveIcon: { foregroundImage: mark, monochromeImage: mark, backgroundColor: purple },
  allowBackup: false,
  intentFilters: links.map((data) => ({ ...opening, data })),
  permissions: ["android.permission.CAMERA", "android.permission.POST_NOTIFICATIONS"],
  // Packages ask for these, but for nothing that the app does.
  blockedPermissions: ["READ_EXTERNAL_STORAGE", "WRITE_EXTERNAL_STORAGE", "SYSTEM_ALERT_WINDOW"].map(
    (name) => `android.permission.${name}`,
  ),
};

const ios: ExpoConfig["ios"] = {
  bundleIdentifier: appId || undefined,
  buildNumber,
  appleTeamId: process.env.APPLE_TEAM_ID,
  associatedDomains: links.length ? links.map(({ host }) => `applinks:${host}`) : undefined,
  entitlements: { "aps-environment": "production" },
  privacyManifests: privacyManifest,
  // All that is encrypted goes through the system's own HTTPS and key chain.
  config: { usesNonExemptEncryption: false },
  infoPlist: {
    NSCameraUsageDescription: "Take pictures of your ID to confirm who you are.",
    NSPhotoLibraryAddUsageDescription: "Save pictures of your entries.",
    NSPhotoLibraryUsageDescription: "Choose pictures to send, as those of your ID.",
    LSApplicationQueriesSchemes: Object.values(otherApps).map(({ scheme }) => scheme),
  },
};

const plugins: ExpoConfig["plugins"] = [
  ["expo-splash-screen", { image: mark, imageWidth: 200, backgroundColor: dark }],
  [
    "expo-location",
    {
      locationWhenInUsePermission: "Each state has its own rules for play, so the app must know where you are.",
      locationFullAccuracyPermission: "Only your exact place shows on which side of a state's border you are.",
      locationAlwaysAndWhenInUsePermission: false,
      locationAlwaysPermission: false,
      motionUsagePermission: false,
    },
  ],
  ["expo-local-authentication", { faceIDPermission: "Keep your account closed to others who hold your phone." }],
  ["expo-secure-store", { faceIDPermission: false, configureAndroidBackup: false }],
  ["expo-tracking-transparency", { userTrackingPermission: "See ads that fit you, here and in other apps." }],
];

export default function configure({ config }: ConfigContext): ExpoConfig {
  const { name = "", slug = "" } = config;
  const looks = { icon: "./assets/icon.png", backgroundColor: dark, primaryColor: purple };
  return withIosProject(withAndroidProject({ ...config, ...looks, name, slug, android, ios, plugins }));
}
