import { mkdirSync, writeFileSync } from "node:fs";
import type { ConfigContext, ExpoConfig } from "expo/config";
import { AndroidConfig, withAndroidManifest, withDangerousMod } from "expo/config-plugins";
import { defineConfig, ENVIRONMENTS, STAGING } from "./src/foundation/config/defineConfig.ts";

// What the phones' own projects need, as `expo prebuild` makes them. The web client reads app.json and would carry it.

const settings: Record<string, string | string[] | undefined> = JSON.parse(process.env.EXPO_PUBLIC_SETTINGS || "{}");
const environmentName = process.env.EXPO_PUBLIC_ENVIRONMENT?.toUpperCase();
const environment = ENVIRONMENTS.find((name) => name === environmentName) ?? STAGING;

function setting(name: string) {
  const [production = "", ...others] = [settings[name] ?? ""].flat();
  return defineConfig(production, ...others)[environment];
}

const appId = setting("BUNDLE_IDENTIFIER") || "com.example.app";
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

/** Android tells an app only of those others that it names. */
const sharingApps = ["com.instagram.android", "com.twitter.android", "com.facebook.orca"];

const folders = ["root", "file", "database", "sharedpref", "external"];
const nothing = folders.map((folder) => `<exclude domain="${folder}" path="." />`).join("");
const transferRules = `<data-extraction-rules>
  <cloud-backup>${nothing}</cloud-backup>
  <device-transfer>${nothing}</device-transfer>
</data-extraction-rules>
`;

/** Also without backups, a new phone would take over what the app has stored on the old one. */
function withoutTransfer(config: ExpoConfig) {
  return withDangerousMod(config, [
    "android",
    (project) => {
      const folder = `${project.modRequest.platformProjectRoot}/app/src/main/res/xml`;
      mkdirSync(folder, { recursive: true });
      writeFileSync(`${folder}/data_extraction_rules.xml`, transferRules);
      return project;
    },
  ]);
}

function withManifest(config: ExpoConfig) {
  return withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    manifest.queries = [
      ...manifest.queries.filter((query) => !query.package),
      { package: sharingApps.map((name) => ({ $: { "android:name": name } })) },
    ];
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    application.$["android:dataExtractionRules"] = "@xml/data_extraction_rules";
    return project;
  });
}

const opening = { action: "VIEW", category: ["BROWSABLE", "DEFAULT"], autoVerify: true };

const android: ExpoConfig["android"] = {
  package: appId,
  adaptiveIcon: { foregroundImage: mark, monochromeImage: mark, backgroundColor: purple },
  allowBackup: false,
  intentFilters: links.map((data) => ({ ...opening, data })),
  permissions: ["android.permission.CAMERA"],
  // Packages ask for these, but for nothing that the app does.
  blockedPermissions: ["READ_EXTERNAL_STORAGE", "WRITE_EXTERNAL_STORAGE", "SYSTEM_ALERT_WINDOW"].map(
    (name) => `android.permission.${name}`,
  ),
};

const ios: ExpoConfig["ios"] = {
  bundleIdentifier: appId,
  associatedDomains: links.length ? links.map(({ host }) => `applinks:${host}`) : undefined,
  infoPlist: {
    NSCameraUsageDescription: "Take pictures of your ID to confirm who you are.",
    LSApplicationQueriesSchemes: ["instagram", "twitter", "fb-messenger"],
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
  return withManifest(withoutTransfer({ ...config, ...looks, name, slug, android, ios, plugins }));
}
