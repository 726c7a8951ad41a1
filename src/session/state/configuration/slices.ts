import type { RichTextBlock } from "../../../foundation/cms/prismicClient";
import type { SliceOf } from "./document";

export type FeatureFlag = { enabled: boolean; description?: string };
export type LinkButton = { label: string; url?: string };

type Slice = { slice_type: string };

const isOf =
  <Type extends string>(type: Type) =>
  <Any extends Slice>(slice: Any): slice is Extract<Any, { slice_type: Type }> =>
    slice.slice_type === type;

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

export const parseBooleanFlags = (
  slices: SliceOf<"boolean_flags">[],
  group: keyof typeof BooleanFlagKeys,
): Record<string, FeatureFlag> =>
  Object.fromEntries(
    slices
      .filter(({ primary }) => primary.name[0]?.text === group)
      .flatMap(({ items }) => items)
      .flatMap(({ feature_key, enabled, description }) => {
        const key = feature_key[0]?.text;
        return key ? [[key, { enabled, description: description[0]?.text }]] : [];
      }),
  );

export const parseButtons = (slices: SliceOf<"button">[]): Record<string, LinkButton> =>
  Object.fromEntries(
    slices.flatMap(({ primary: { name, label, url } }) =>
      name ? [[name, { label: label || "", url: url?.url }]] : [],
    ),
  );

export const parseRichTextSlices = (slices: SliceOf<"rich_text">[]): Record<string, RichTextBlock[]> =>
  Object.fromEntries(
    slices.flatMap(({ primary: { label }, items: [first] }) =>
      label && first ? [[label, first.rich_text_editor]] : [],
    ),
  );
