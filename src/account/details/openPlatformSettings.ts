import { links } from "../../device/links/links";
import { findNativeModule } from "../../device/nativeModules/nativeModules";
import { isAndroid } from "../../device/platform/platform";

type OpenSettingsModule = { openPrivacySettings(): void };

/** Opens the page of the phone's settings where users say whether advertisements may follow them. */
export function openPlatformSettings() {
  const settings = isAndroid && findNativeModule<OpenSettingsModule>("OpenSettingsModule");
  return settings ? settings.openPrivacySettings() : links.openSettings();
}
