import { type ColorName, designSystem } from "../tokens/designSystem";
import type { TextVariant } from "../tokens/theme";
import { useOswald } from "../tokens/useOswald";
import { Text } from "./Text";

type Props = {
  height: number;
  teamName: string;
  /** The name of a colour, or a team's own colour. */
  textColor?: ColorName | (string & {});
  variant?: TextVariant;
  /** Shows the whole name at `fontSize`, not just its first character. */
  showFullTeamName?: boolean;
  fontSize?: number;
};

/** Stands in for a team's missing logo. */
export const TeamLogoFallbackText = ({
  height,
  teamName,
  textColor = "gray1",
  variant = "teamLogoFallback",
  showFullTeamName = false,
  fontSize,
}: Props) => (
  <Text
    variant={variant}
    fontFamily={useOswald()}
    lineHeight={height}
    textAlign="center"
    style={{ color: designSystem.colors[textColor as ColorName] ?? textColor }}
    fontSize={showFullTeamName ? fontSize : undefined}
  >
    {showFullTeamName ? teamName : teamName.charAt(0)}
  </Text>
);
