import { isWeb } from "../../device/platform/platform";
import type { AppFlag, ProductFlag } from "./flags";
import type { JurisdictionSettings } from "./jurisdictionStore";
import type { AppKeyValues, ProductKeyValues } from "./stateConfiguration";

/** The part of the jurisdiction store's state that the selectors read. */
export type WithSettings = { jurisdictionSettings?: JurisdictionSettings };
type KeyOf<Groups, Group extends keyof Groups> = keyof NonNullable<Groups[Group]>;

type AnyGroups = Record<string, Record<string, string | undefined> | undefined>;
/** The parameters of the functions below say which groups and keys exist. */
const findSetting = (groups: AnyGroups | undefined, group: string, key: PropertyKey) => groups?.[group]?.[String(key)];

/** Whether the product being played has a feature: `useJurisdictionStore(productFlag("search_bar_enabled"))`. */
export const productFlag =
  (flag: ProductFlag, whenMissing = false) =>
  ({ jurisdictionSettings }: WithSettings) =>
    jurisdictionSettings?.productConfig?.settings[flag] ?? whenMissing;

/** Whether the state has enabled a feature for the whole app. */
export const appFlag =
  (flag: AppFlag) =>
  ({ jurisdictionSettings }: WithSettings) =>
    jurisdictionSettings?.globalSettings?.featureFlags[flag]?.enabled ?? false;

/** Returns a setting of the product being played, such as a URL, an API key or an amount. */
export const productSetting =
  <Group extends keyof ProductKeyValues>(group: Group, key: KeyOf<ProductKeyValues, Group>) =>
  ({ jurisdictionSettings }: WithSettings) =>
    findSetting(jurisdictionSettings?.productConfig?.keyValuePairs, group, key);

/** Returns a setting of the whole app: `useJurisdictionStore(appSetting("TransactionSettings", "minimum_deposit"))`. */
export const appSetting =
  <Group extends keyof AppKeyValues>(group: Group, key: KeyOf<AppKeyValues, Group>) =>
  ({ jurisdictionSettings }: WithSettings) =>
    findSetting(jurisdictionSettings?.globalSettings?.keyValuePairs, group, key);

/** Whether nothing may be played in the state any more. Browsers can be used in ineligible states, too. */
export const isStateIneligible = ({
  jurisdiction = "",
  jurisdictionSettings,
}: WithSettings & { jurisdiction?: string }) =>
  !isWeb && jurisdictionSettings?.ineligibleStates?.includes(jurisdiction) === true;

/** Whether the product being played is under maintenance. */
export const isUnderMaintenance = ({ jurisdictionSettings }: WithSettings) =>
  jurisdictionSettings?.productConfig?.appMaintenanceConfig?.primary.enabled === true;
