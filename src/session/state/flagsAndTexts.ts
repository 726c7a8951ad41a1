import type { AppFlag, ProductFlag } from "./flags";
import type { JurisdictionSettings } from "./jurisdictionStore";
import type { GlobalTexts, ProductTexts } from "./stateConfiguration";

type WithSettings = { jurisdictionSettings?: JurisdictionSettings };
type KeyOf<Groups, Group extends keyof Groups> = keyof NonNullable<Groups[Group]>;

/** Whether the product being played has a feature: `useJurisdictionStore(productFlag("sgp_enabled"))`. */
export const productFlag =
  (flag: ProductFlag, whenMissing = false) =>
  ({ jurisdictionSettings }: WithSettings) =>
    jurisdictionSettings?.productConfig?.settings[flag] ?? whenMissing;

/** Whether the state has enabled a feature for the whole app. */
export const appFlag =
  (flag: AppFlag) =>
  ({ jurisdictionSettings }: WithSettings) =>
    jurisdictionSettings?.globalSettings?.featureFlags[flag]?.enabled ?? false;

/** Returns a text of the product being played. */
export const productText =
  <Group extends keyof ProductTexts>(group: Group, key: KeyOf<ProductTexts, Group>) =>
  ({ jurisdictionSettings }: WithSettings) =>
    jurisdictionSettings?.productConfig?.keyValuePairs[group]?.[key as never] as string | undefined;

/** Returns a text of the whole app. */
export const globalText =
  <Group extends keyof GlobalTexts>(group: Group, key: KeyOf<GlobalTexts, Group>) =>
  ({ jurisdictionSettings }: WithSettings) =>
    jurisdictionSettings?.globalSettings?.keyValuePairs[group]?.[key as never] as string | undefined;

/** Whether the product being played is under maintenance. */
export const isUnderMaintenance = ({ jurisdictionSettings }: { jurisdictionSettings?: JurisdictionSettings }) =>
  jurisdictionSettings?.productConfig?.appMaintenanceConfig?.primary.enabled === true;
