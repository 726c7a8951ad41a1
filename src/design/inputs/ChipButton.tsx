/*
 * Renders a rounded button with a short label, an optional icon before it and an optional chevron
 * after it.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { SmallChevronDownIcon } from "../icons/chevronIcons";
import { selectedState } from "../primitives/selectedState";
import { Text } from "../primitives/Text";
import { Touchable } from "../primitives/Touchable";
import { common } from "../tokens/common";
import { designSystem } from "../tokens/designSystem";

const { gray1, gray6 } = designSystem.colors;

type Props = {
  label: string;
  /**
   * Swaps the colours to gray8 text on gray1, instead of white on gray6. It is also passed to
   * `selectedState`, so the look and the reported state agree.
   */
  active?: boolean;
  onPress?: () => void;
  /** Set on the label's text, not on the button. */
  testID?: string;
  /**
   * Adds only the chevron. Opening a menu is up to `onPress`.
   */
  isDropdown?: boolean;
  iconLeft?: ReactNode;
};

/**
 * Keeps no state of its own: a press changes `active` only if the caller passes a new value. The
 * active background comes last in the style array, because later styles win.
 */
export const ChipButton = ({ label, active = false, onPress, testID, isDropdown = false, iconLeft }: Props) => (
  <Touchable
    role="button"
    {...selectedState(active)}
    onPress={onPress}
    style={[styles.chip, active && { backgroundColor: gray1 }]}
  >
    {iconLeft}
    <Text variant="titleSmall" letterSpacing={-0.08} color={active ? "gray8" : "white"} testID={testID}>
      {label}
    </Text>
    {isDropdown ? <SmallChevronDownIcon /> : null}
  </Touchable>
);

const styles = StyleSheet.create({
  chip: {
    ...common.row,
    ...common.alignCenter,
    ...common.justifyCenter,
    ...common.noGrow,
    ...common.borderCurve,
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 14,
    borderRadius: 10,
    backgroundColor: gray6,
  },
});
