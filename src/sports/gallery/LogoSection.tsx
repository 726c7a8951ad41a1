import type { ComponentProps } from "react";
import { Example, Side } from "../../design/gallery/Example";
import { designSystem } from "../../design/tokens/designSystem";
import { League, ProjectionType } from "../../foundation/graphql/enumerations";
import { getLogoColors } from "../logos/getLogoColors";
import { MergedLogos } from "../logos/MergedLogos";
import { PlayerImage } from "../logos/PlayerImage";
import { logoAddress, photoAddress, pictureAddress } from "./pictureAddress";

const { colors } = designSystem;

type Pair = Omit<ComponentProps<typeof MergedLogos>, "logos">;

const teams = () => [
  { icon: logoAddress("KC-E31837-FFB81C"), color: "#E31837" },
  { icon: logoAddress("BUF-00338D-C60C30"), color: "#00338D" },
];

/** As the sportsbook shows an event. */
function SportsbookLogos({ away = {}, home = {} }: { away?: object; home?: object }) {
  const [awayTeam, homeTeam] = teams();
  const event = {
    away_team: { primary_color: "#E31837", secondary_color: "#FFB81C", logo_url: awayTeam?.icon, ...away },
    home_team: { primary_color: "#00338D", secondary_color: "#C60C30", logo_url: homeTeam?.icon, ...home },
  };
  const logoColors = getLogoColors(event);
  return (
    <MergedLogos
      renderMode="shield"
      overlap={6}
      logoSizes={[16, 16]}
      backdropSizes={[28, 24]}
      imageShape="square"
      borderRadius={8}
      borderColor={colors.gray8}
      logos={[
        { icon: event.away_team.logo_url, color: logoColors.awayBackgroundColor },
        { icon: event.home_team.logo_url, color: logoColors.homeBackgroundColor },
      ]}
      teamFallbackTextColors={[logoColors.awayTextColor, logoColors.homeTextColor]}
      shouldShowFallbackLogo={logoColors.shouldShowFallbackLogo}
    />
  );
}

const gameCard: Pair = {
  renderMode: "team",
  overlap: 14,
  backdropSizes: [40, 36],
  imageShape: "square",
  teamShortCodes: ["KC", "BUF"],
  borderColor: colors.gray8,
};

export default function LogoSection() {
  return (
    <>
      <Example name="Sportsbook: logos, a logo missing, a colour missing">
        <Side>
          <SportsbookLogos />
          <SportsbookLogos home={{ logo_url: undefined }} />
          <SportsbookLogos home={{ primary_color: undefined }} />
        </Side>
      </Example>
      <Example name="Game cards: logos, first letters, codes, fighters">
        <Side>
          <MergedLogos {...gameCard} logos={teams()} />
          <MergedLogos {...gameCard} logos={teams()} shouldShowFallbackLogo />
          <MergedLogos {...gameCard} logos={teams()} shouldShowFallbackLogo showFullTeamName />
          <MergedLogos
            {...gameCard}
            renderMode="player"
            league={League.Ufc}
            playerImageSizes={{ width: 36, height: 36 }}
            imagePlayerBgColor="#7A1F2B"
            logos={[{ icon: photoAddress(3) }, { icon: pictureAddress("players/4/0.png") }]}
          />
        </Side>
      </Example>
      <Example name="Circles, and the second to be replaced">
        <Side>
          <MergedLogos logos={teams()} />
          <MergedLogos logos={teams()} mode="replace" />
        </Side>
      </Example>
      <Example name="Players: regular, boosted, special, raised, voided, missing">
        <Side>
          <PlayerImage url={photoAddress(5)} />
          <PlayerImage url={photoAddress(5)} projectionType={ProjectionType.Boosted} />
          <PlayerImage url={photoAddress(5)} projectionType={ProjectionType.Special} />
          <PlayerImage url={photoAddress(5)} projectionType={ProjectionType.Special} specialIncrease />
          <PlayerImage url={photoAddress(5)} projectionType={ProjectionType.Special} isVoided />
          <PlayerImage url={undefined} imageBackgroundColor={colors.gray6} />
        </Side>
      </Example>
    </>
  );
}
