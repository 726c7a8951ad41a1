import type { AppFlag, ProductFlag } from "./flags";
import type { JurisdictionSettings } from "./jurisdictionStore";
import type { GlobalTexts, ProductTexts } from "./stateConfiguration";

type Settled = { jurisdictionSettings?: JurisdictionSettings };
type KeyOf<Groups, Group extends keyof Groups> = keyof NonNullable<Groups[Group]>;

/** Whether the played product has a feature: `useJurisdictionStore(productFlag("sgp_enabled"))`. */
export const productFlag =
  (flag: ProductFlag, whenMissing = false) =>
  ({ jurisdictionSettings }: Settled) =>
    jurisdictionSettings?.productConfig?.settings[flag] ?? whenMissing;

/** Whether the state has a feature switched on for the whole app. */
export const appFlag =
  (flag: AppFlag) =>
  ({ jurisdictionSettings }: Settled) =>
    jurisdictionSettings?.globalSettings?.featureFlags[flag]?.enabled ?? false;

/** A text of the played product; undefined without one. */
export const productText =
  <Group extends keyof ProductTexts>(group: Group, key: KeyOf<ProductTexts, Group>) =>
  ({ jurisdictionSettings }: Settled) =>
    jurisdictionSettings?.productConfig?.keyValuePairs[group]?.[key as never] as string | undefined;

/** A text of the whole app; undefined without one. */
export const globalText =
  <Group extends keyof GlobalTexts>(group: Group, key: KeyOf<GlobalTexts, Group>) =>
  ({ jurisdictionSettings }: Settled) =>
    jurisdictionSettings?.globalSettings?.keyValuePairs[group]?.[key as never] as string | undefined;
