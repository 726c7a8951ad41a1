import { useId } from "react";
import { Box } from "../../design/primitives/Box";
import { Defs, FeColorMatrix, Filter, Image, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import type { League } from "../../foundation/graphql/enumerations";
import { isCollegeSport, isUFC } from "../../sports/fantasy/leagues";
import { Logo } from "../../sports/logos/Logo";
import type { Team } from "../events/events";
import { useLeagueConfig } from "./useLeagueConfig";

type Props = {
  league: League;
  /** "logoOnly" shows a logo without the badge's background. The default is the league's badge. */
  mode?: "logoOnly";
  team?: Pick<Team, "icon" | "color" | "secondaryColor">;
};

const LOGO_SIZE = 20;
const BADGE_LOGO_SIZE = 16;
const { gray1 } = designSystem.colors;

/** A colour matrix that keeps only red and the opacity. */
const redColorMatrix = "1 0 0 0 0  0 0 0 0 0  0 0 0 0 0  0 0 0 1 0";

/** A logo in shades of red, the UFC's colour. */
export function ColorMatrixImage({ icon }: { icon: string }) {
  const filterId = `${useId()}red`;
  return (
    <Svg width={LOGO_SIZE} height={LOGO_SIZE}>
      <Defs>
        <Filter id={filterId}>
          <FeColorMatrix type="matrix" values={redColorMatrix} />
        </Filter>
      </Defs>
      <Image
        href={icon}
        width={LOGO_SIZE}
        height={LOGO_SIZE}
        preserveAspectRatio="xMidYMid meet"
        filter={`url(#${filterId})`}
      />
    </Svg>
  );
}

export function LeagueLogo({ league, mode, team }: Props) {
  const { leagueColor = gray1, leagueIcon = "" } = useLeagueConfig(league);
  if (mode !== "logoOnly") {
    return (
      <Box style={{ backgroundColor: leagueColor }}>
        <Logo renderMode="team" icon={leagueIcon} logoSize={BADGE_LOGO_SIZE} teamFallbackTextColor={gray1} />
      </Box>
    );
  }
  const icon = team ? team.icon : leagueIcon;
  if (isUFC(league)) return <ColorMatrixImage icon={icon ?? ""} />;
  if (!isCollegeSport(league)) return <Logo renderMode="team" icon={icon} logoSize={LOGO_SIZE} />;
  // College teams have a shield in their colours instead of a logo.
  return (
    <Logo
      renderMode="shield"
      shouldShowFallbackLogo
      logoSize={LOGO_SIZE}
      primaryColor={team?.color ?? gray1}
      secondaryColor={team?.secondaryColor ?? gray1}
    />
  );
}
