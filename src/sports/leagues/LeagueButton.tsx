import type { ComponentProps, ReactNode } from "react";
import { Text } from "../../design/primitives/Text";
import type { ThemeColor } from "../../design/tokens/theme";
import { ButtonTitleIcon } from "./ButtonTitleIcon";

type Props = {
  /** Shows where there is no banner. */
  icon?: ReactNode;
  /** The league's logo. */
  banner?: ComponentProps<typeof ButtonTitleIcon>["image"];
  label: string;
  labelColor?: ThemeColor;
  /** A text, or an element that is drawn as it is. */
  subLabel?: ReactNode;
  disabled?: boolean;
  onPress?: () => void;
  role?: "link" | "button";
  testID?: string;
};

export const LeagueButton = ({ icon, banner, label, labelColor, subLabel, testID, ...button }: Props) => (
  <ButtonTitleIcon {...button} testID={testID} Icon={icon} image={banner}>
    <Text
      variant="labelLarge"
      color={labelColor}
      marginTop="s8"
      flexShrink={0}
      textAlign="center"
      numberOfLines={1}
      testID={testID && `${testID}-label`}
    >
      {label}
    </Text>
    {typeof subLabel === "string" ? (
      <Text
        variant="labelSmall"
        color="gray2"
        marginTop="s2"
        textAlign="center"
        textTransform="capitalize"
        numberOfLines={1}
      >
        {subLabel}
      </Text>
    ) : (
      subLabel
    )}
  </ButtonTitleIcon>
);
