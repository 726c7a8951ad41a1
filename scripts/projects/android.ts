import { mkdirSync, writeFileSync } from "node:fs";
import type { ExpoConfig } from "expo/config";
import {
  AndroidConfig,
  withAndroidManifest,
  withAndroidStyles,
  withAppBuildGradle,
  withDangerousMod,
  withMainActivity,
} from "expo/config-plugins";
import { otherApps } from "../../src/device/platform/otherApps.ts";
import { readLicences } from "../licences.ts";

// What the Android project needs beyond what its settings say.

/** Android tells an app only of those others that it names, or by what they can do. */
const abilities = ["android.provider.Telephony.SMS_DELIVER", "android.media.action.IMAGE_CAPTURE"];

function withManifest(config: ExpoConfig) {
  return withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    manifest.queries = [
      ...manifest.queries.filter((query) => !query.package),
      {
        package: Object.values(otherApps).map(({ packageName }) => ({ $: { "android:name": packageName } })),
        intent: abilities.map((name) => ({ action: [{ $: { "android:name": name } }] })),
      },
    ];
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    application.$["android:dataExtractionRules"] = "@xml/data_extraction_rules";
    return project;
  });
}

const folders = ["root", "file", "database", "sharedpref", "external"];
const nothing = folders.map((folder) => `<exclude domain="${folder}" path="." />`).join("");
/** Also without backups, a new phone would take over what the app has stored on the old one. */
const transferRules = `<data-extraction-rules>
  <cloud-backup>${nothing}</cloud-backup>
  <device-transfer>${nothing}</device-transfer>
</data-extraction-rules>
`;

function withFiles(config: ExpoConfig) {
  return withDangerousMod(config, [
    "android",
    (project) => {
      const main = `${project.modRequest.platformProjectRoot}/app/src/main`;
      for (const folder of ["assets", "res/xml"]) mkdirSync(`${main}/${folder}`, { recursive: true });
      writeFileSync(`${main}/res/xml/data_extraction_rules.xml`, transferRules);
      writeFileSync(`${main}/assets/licences.txt`, readLicences());
      return project;
    },
  ]);
}

/** On a phone in light mode the system would lay a white bar under the app. */
const withDarkBar = (config: ExpoConfig) =>
  withAndroidStyles(config, (project) => {
    AndroidConfig.Styles.assignStylesValue(project.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: "android:enforceNavigationBarContrast",
      value: "false",
      targetApi: "29",
    });
    return project;
  });

/** Puts `next` in the place of a text that the template must hold, as a newer one may not. */
function replace(text: string, former: string, next: string) {
  if (!text.includes(former)) throw new Error(`The Android template has changed. It lacks: ${former}`);
  return text.replace(former, () => next);
}

const forgetting = `  override fun onCreate(savedInstanceState: Bundle?) {
    // Android restores an ended app with the link that opened it back then.
    if (savedInstanceState != null || intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0) intent = Intent()
`;

const restarting = `  private var hasStarted = false

  override fun onResume() {
    super.onResume()
    hasStarted = true
  }

  override fun onNewIntent(intent: Intent) {
    // A link that restarts the app comes before anything hears of links. The app asks for it as it starts.
    if (hasStarted) super.onNewIntent(intent) else setIntent(intent)
  }

`;

const withLinksOnce = (config: ExpoConfig) =>
  withMainActivity(config, (project) => {
    const onCreate = "  override fun onCreate(savedInstanceState: Bundle?) {\n";
    const { modResults } = project;
    modResults.contents = replace(modResults.contents, onCreate, restarting + forgetting);
    modResults.contents = replace(
      modResults.contents,
      "import android.os.Build\n",
      "import android.content.Intent\nimport android.os.Build\n",
    );
    return project;
  });

const ownKey = `    signingConfigs {
        if (System.getenv('ANDROID_KEYSTORE')) {
            release {
                storeFile file(System.getenv('ANDROID_KEYSTORE'))
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD')
            }
        }
`;

/** A release is signed by its own key or not at all: the template would take the one for tests, which everybody has. */
const withOwnKey = (config: ExpoConfig) =>
  withAppBuildGradle(config, (project) => {
    const { modResults } = project;
    const [debug = "", release = ""] = modResults.contents.split("        release {\n");
    modResults.contents = [
      replace(debug, "    signingConfigs {\n", ownKey),
      replace(release, "signingConfig signingConfigs.debug", "signingConfig = signingConfigs.findByName('release')"),
    ].join("        release {\n");
    return project;
  });

export const withAndroidProject = (config: ExpoConfig) =>
  [withManifest, withFiles, withDarkBar, withLinksOnce, withOwnKey].reduce((made, add) => add(made), config);
