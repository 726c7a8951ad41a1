import { Box } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { TeamLogoFallbackText } from "../../design/primitives/TeamLogoFallbackText";
import { designSystem } from "../../design/tokens/designSystem";
import type { SbkPlayer } from "../markets/records";

const BOX_SIZE = 48;
const LOGO_SIZE = 36;
const { gray1, gray5 } = designSystem.colors;

/** The badge of a player's team, or its first letter where the logo or a colour is missing. */
export function PlayerLogoImage({ player }: { player: SbkPlayer }) {
  const { primary_color, secondary_color, logo_url, short_code } = player.team;
  const hasColors = Boolean(primary_color && secondary_color);
  return (
    <Box
      width={BOX_SIZE}
      height={BOX_SIZE}
      borderRadius="r10"
      overflow="hidden"
      alignItems="center"
      justifyContent="center"
      style={{ backgroundColor: hasColors ? primary_color : gray5 }}
    >
      {hasColors && logo_url ? (
        <Picture source={logo_url} width={LOGO_SIZE} height={LOGO_SIZE} />
      ) : (
        <TeamLogoFallbackText height={BOX_SIZE} teamName={short_code} textColor={hasColors ? secondary_color : gray1} />
      )}
    </Box>
  );
}
