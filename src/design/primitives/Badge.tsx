import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { type ColorName, designSystem } from "../tokens/designSystem";
import { SizedBox } from "./Box";
import { Text, type TextProps } from "./Text";

type BadgeType = "normal" | "error" | "info";

const backgrounds: Record<BadgeType, ColorName> = { normal: "purple", error: "red", info: "gray3" };

type Props = Omit<ViewProps, "children"> & {
  label: string;
  type?: BadgeType;
  leftIcon?: ReactNode;
  textProps?: Omit<TextProps, "children">;
};

export const Badge = ({ label, type = "normal", leftIcon, textProps, style, ...view }: Props) => (
  <View {...view} style={[styles.badge, { backgroundColor: designSystem.colors[backgrounds[type]] }, style]}>
    {leftIcon ? (
      <>
        {leftIcon}
        <SizedBox width={5} />
      </>
    ) : null}
    <Text variant="labelMedium" testID="badgeLabel" {...textProps}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    height: 24,
    borderRadius: 12,
    paddingHorizontal: 8,
  },
});
