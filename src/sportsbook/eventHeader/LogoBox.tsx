import { Box, type BoxProps } from "../../design/primitives/Box";
import { Logo } from "../../sports/logos/Logo";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { Side } from "./TeamScore";
import { getTeamColors } from "./teamColors";

type Props = BoxProps & {
  primaryColor: string;
  secondaryColor: string;
  /** Shows a shield in these colours even where there is a logo. */
  shouldShowFallbackLogo: boolean;
  logoUrl: string;
  size?: number;
};

const LogoBox = ({ primaryColor, secondaryColor, shouldShowFallbackLogo, logoUrl, size = 24, ...boxProps }: Props) => (
  <Box width={size} height={size} marginLeft="s12" justifyContent="center" {...boxProps}>
    <Logo
      renderMode="shield"
      icon={logoUrl}
      logoSize={size}
      shouldShowFallbackLogo={shouldShowFallbackLogo}
      primaryColor={primaryColor}
      secondaryColor={secondaryColor}
    />
  </Box>
);

type TeamProps = Partial<Props> & { event: SbkEvent; side: Side };

/** The same for a team of an event. */
export function TeamLogo({ event, side, ...props }: TeamProps) {
  const colors = getTeamColors(event);
  return (
    <LogoBox
      primaryColor={colors[`${side}Primary`]}
      secondaryColor={colors[`${side}Secondary`]}
      shouldShowFallbackLogo={colors.shouldShowFallbackLogo}
      logoUrl={event[`${side}_team`].logo_url}
      {...props}
    />
  );
}
