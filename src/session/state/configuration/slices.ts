import type { RichTextBlock } from "../../../foundation/cms/prismicClient";
import type { SliceOf } from "./document";

export type FeatureFlag = { enabled: boolean; description?: string };
export type LinkButton = { label: string; url?: string };

/** Prismic, the content service, builds its documents from slices of different types. */
type Slice = { slice_type: string };

const isOfType =
  <Type extends string>(type: Type) =>
  <Union extends Slice>(slice: Union): slice is Extract<Union, { slice_type: Type }> =>
    slice.slice_type === type;

export const findSlice = <Union extends Slice, Type extends Union["slice_type"]>(type: Type, slices?: Union[]) =>
  slices?.find(isOfType(type));

export const findAllSlices = <Union extends Slice, Type extends Union["slice_type"]>(
  type: Type,
  slices: Union[] = [],
) => slices.filter(isOfType(type));

export const BooleanFlagKeys = {
  AppFeatureFlags: "AppFeatureFlags",
  AppFeatureFlagsWeb: "AppFeatureFlagsWeb",
  DepositSalvageOptionSettings: "DepositSalvageOptionSettings",
  DepositSalvageOptionSettingsWeb: "DepositSalvageOptionSettingsWeb",
} as const;

/** Builds a record, without the entries whose key the editors have left empty. */
export const toRecord = <Value>(entries: [key: string | undefined, value: Value][]): Record<string, Value> =>
  Object.fromEntries(entries.filter(([key]) => key));

export const parseBooleanFlags = (
  slices: SliceOf<"boolean_flags">[],
  group: keyof typeof BooleanFlagKeys,
): Record<string, FeatureFlag> => {
  const flags = slices.filter(({ primary }) => primary.name[0]?.text === group).flatMap(({ items }) => items);
  return toRecord(
    flags.map(({ feature_key, enabled, description }) => [
      feature_key[0]?.text,
      { enabled, description: description[0]?.text },
    ]),
  );
};

export const parseButtons = (slices: SliceOf<"button">[]): Record<string, LinkButton> =>
  toRecord(slices.map(({ primary: { name, label, url } }) => [name, { label: label || "", url: url?.url }]));

export const parseRichTextSlices = (slices: SliceOf<"rich_text">[]): Record<string, RichTextBlock[]> =>
  toRecord(
    slices
      .filter(({ items }) => items.length > 0)
      .map(({ primary: { label }, items: [first] }) => [label, first.rich_text_editor]),
  );
