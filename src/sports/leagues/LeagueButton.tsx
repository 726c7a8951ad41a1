import type { ComponentProps, ReactNode } from "react";
import { Box, TouchableBox, type TouchableBoxProps } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import type { ThemeColor } from "../../design/tokens/theme";

const BUTTON_WIDTH = 72;
const BUTTON_HEIGHT = 118;

type ButtonTitleIconProps = TouchableBoxProps & {
  /** Shown when there is no image. */
  Icon?: ReactNode;
  image?: { url?: string | null } | null;
};

/** A round picture button with texts below it. */
export const ButtonTitleIcon = ({ Icon, image, disabled, children, ...pressable }: ButtonTitleIconProps) => (
  <TouchableBox
    role="button"
    {...pressable}
    disabled={disabled}
    width={BUTTON_WIDTH}
    height={BUTTON_HEIGHT}
    justifyContent="flex-end"
    opacity={disabled ? 0.3 : 1}
  >
    <Box
      height={BUTTON_WIDTH}
      flexShrink={1}
      aspectRatio={1}
      alignSelf="center"
      alignItems="center"
      justifyContent="center"
      borderRadius="r36"
      backgroundColor="gray6"
    >
      {image?.url ? <Picture source={image.url} width={32} height={32} /> : Icon}
    </Box>
    {children}
  </TouchableBox>
);

/** Stands in for a league's button while the leagues load. */
export const LobbyLeagueSkeleton = () => (
  <Box width={BUTTON_WIDTH} height={BUTTON_HEIGHT} alignItems="center" justifyContent="flex-end">
    <LoadingSkeleton width={BUTTON_WIDTH} height={BUTTON_WIDTH} borderRadius="r36" backgroundColor="gray6" />
    <LoadingSkeleton width={40} height={12} borderRadius="r6" backgroundColor="gray6" marginTop="s12" />
    <LoadingSkeleton
      width={56}
      height={10}
      borderRadius="r6"
      backgroundColor="gray6"
      marginTop="s8"
      marginBottom="s4"
    />
  </Box>
);

type Props = {
  /** Shown when there is no banner. */
  icon?: ReactNode;
  /** The league's logo. */
  banner?: ComponentProps<typeof ButtonTitleIcon>["image"];
  label: string;
  labelColor?: ThemeColor;
  /** A text, or an element that is rendered unchanged. */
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
