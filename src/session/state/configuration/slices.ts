import type { RichTextBlock } from "../../../foundation/cms/richText";

/** Part of a document that editors write: what the part says of itself, and a list. */
export type Slice<Type extends string = string, Primary = unknown, Item = unknown> = {
  slice_type: Type;
  primary: Primary;
  items: Item[];
};

/** An editor's title: its first block holds the text. */
type Title = { text: string }[];
export type WebLink = { url?: string };

export type BooleanFlagsSlice = Slice<
  "boolean_flags",
  { name: Title },
  { feature_key?: Title; enabled: boolean; description?: Title }
>;
export type ButtonSlice = Slice<"button", { name?: string; label?: string; url?: WebLink }, never>;
export type RichTextSlice = Slice<"rich_text", { label?: string }, { rich_text_editor: RichTextBlock[] }>;

export type FeatureFlag = { enabled: boolean; description?: string };
export type LinkButton = { label: string; url?: string };

const isOf =
  <Type extends string>(type: Type) =>
  <Any extends Slice>(slice: Any): slice is Extract<Any, { slice_type: Type }> =>
    slice.slice_type === type;

/** The first slice of a type. */
export const findSlice = <Any extends Slice, Type extends Any["slice_type"]>(type: Type, slices?: Any[]) =>
  slices?.find(isOf(type));

export const findAllSlices = <Any extends Slice, Type extends Any["slice_type"]>(type: Type, slices: Any[] = []) =>
  slices.filter(isOf(type));

export const BooleanFlagKeys = {
  AppFeatureFlags: "AppFeatureFlags",
  AppFeatureFlagsWeb: "AppFeatureFlagsWeb",
  DepositSalvageOptionSettings: "DepositSalvageOptionSettings",
  DepositSalvageOptionSettingsWeb: "DepositSalvageOptionSettingsWeb",
} as const;

/** The flags of one group, by their keys. */
export const parseBooleanFlags = (
  slices: BooleanFlagsSlice[],
  group: keyof typeof BooleanFlagKeys,
): Record<string, FeatureFlag> =>
  Object.fromEntries(
    slices
      .filter(({ primary }) => primary.name[0]?.text === group)
      .flatMap(({ items }) => items)
      .flatMap(({ feature_key, enabled, description }) => {
        const key = feature_key?.[0]?.text;
        return key ? [[key, { enabled, description: description?.[0]?.text }]] : [];
      }),
  );

export const parseButtons = (slices: ButtonSlice[]): Record<string, LinkButton> =>
  Object.fromEntries(
    slices.flatMap(({ primary: { name, label, url } }) =>
      name ? [[name, { label: label || "", url: url?.url }]] : [],
    ),
  );

export const parseRichTextSlices = (slices: RichTextSlice[]): Record<string, RichTextBlock[]> =>
  Object.fromEntries(
    slices.flatMap(({ primary: { label }, items }) => (label ? [[label, items[0].rich_text_editor]] : [])),
  );
