import type { TextVariant, ThemeColor } from "../tokens/theme";
import { useOswald } from "../tokens/useOswald";
import { Text } from "./Text";

type Props = {
  height: number;
  teamName: string;
  textColor?: ThemeColor;
  variant?: TextVariant;
  /** Shows the whole name at `fontSize`, not just its first character. */
  showFullTeamName?: boolean;
  fontSize?: number;
};

/** Stands in for a team's missing logo. */
export const TeamLogoFallbackText = ({
  height,
  teamName,
  textColor,
  variant = "teamLogoFallback",
  showFullTeamName = false,
  fontSize,
}: Props) => (
  <Text
    variant={variant}
    color={textColor}
    fontFamily={useOswald()}
    lineHeight={height}
    textAlign="center"
    fontSize={showFullTeamName ? fontSize : undefined}
  >
    {showFullTeamName ? teamName : teamName.charAt(0)}
  </Text>
);
