import { Box, type BoxProps } from "../../design/primitives/Box";
import { Logo } from "../../sports/logos/Logo";

type Props = BoxProps & {
  primaryColor: string;
  secondaryColor: string;
  /** Shows a shield in these colours even where there is a logo. */
  shouldShowFallbackLogo: boolean;
  logoUrl: string;
  size?: number;
};

export const LogoBox = ({
  primaryColor,
  secondaryColor,
  shouldShowFallbackLogo,
  logoUrl,
  size = 24,
  ...boxProps
}: Props) => (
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
