import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { ThemeColor } from "../tokens/theme";
import { Row } from "./Box";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = {
  message: ReactNode;
  leftIcon?: ReactNode;
  rightIcon?: ReactNode;
  backgroundColor?: ThemeColor;
  textColor?: ThemeColor;
  borderColor?: ThemeColor;
  borderWidth?: number;
  onPress?: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

export function Banner({
  message,
  leftIcon,
  rightIcon,
  backgroundColor = "gray6",
  textColor,
  borderColor,
  borderWidth = 0,
  onPress,
  testID,
  style,
}: Props) {
  const banner = (
    <Row
      alignItems="center"
      gap="s16"
      padding="s16"
      borderRadius="r10"
      backgroundColor={backgroundColor}
      borderColor={borderColor}
      borderWidth={borderWidth}
      style={style}
    >
      {leftIcon}
      <Text
        variant="bodySmall"
        color={textColor}
        flex={1}
        // UI tests outside this repository may look for this prefix, whatever the banner is for.
        testID={`betSummaryError-${testID}`}
      >
        {message}
      </Text>
      {rightIcon}
    </Row>
  );
  return onPress ? (
    <Touchable role="button" onPress={onPress}>
      {banner}
    </Touchable>
  ) : (
    banner
  );
}
