import type { PropsWithChildren } from "react";
import { type StyleProp, StyleSheet, type TouchableOpacityProps, type ViewStyle } from "react-native";
import { SmallChevronRightIcon } from "../icons/chevronIcons";
import { common } from "../tokens/common";
import { designSystem, SEPARATOR_HEIGHT } from "../tokens/designSystem";
import { Row } from "./Box";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = PropsWithChildren<Omit<TouchableOpacityProps, "style"> & { label: string; style?: StyleProp<ViewStyle> }>;

/** A list row with a chevron. */
export const ButtonMore = ({ label, children, style, ...touchable }: Props) => (
  <Touchable role="button" activeOpacity={0.8} {...touchable} style={[common.spaceBetweenRow, styles.row, style]}>
    <Text variant="bodyMedium" flexShrink={1}>
      {label}
    </Text>
    <Row alignItems="center" gap="s22">
      {children}
      <SmallChevronRightIcon />
    </Row>
  </Touchable>
);

const styles = StyleSheet.create({
  row: { gap: 8, minHeight: 56, borderBottomWidth: SEPARATOR_HEIGHT, borderBottomColor: designSystem.colors.gray5 },
});
