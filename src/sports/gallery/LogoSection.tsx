import type { ComponentProps } from "react";
import { Example, Side } from "../../design/gallery/Example";
import { designSystem } from "../../design/tokens/designSystem";
import { League, ProjectionType } from "../../foundation/graphql/enumerations";
import { MergedLogos } from "../logos/MergedLogos";
import { PlayerImage } from "../logos/PlayerImage";
import { logoAddress, photoAddress, pictureAddress } from "./pictureAddress";

const { colors } = designSystem;

type Pair = Omit<ComponentProps<typeof MergedLogos>, "logos">;

const teams = () => [
  { icon: logoAddress("KC-E31837-FFB81C"), color: "#E31837" },
  { icon: logoAddress("BUF-00338D-C60C30"), color: "#00338D" },
];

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
      <Example name="Game cards: first letters, fighters">
        <Side>
          <MergedLogos {...gameCard} logos={teams()} shouldShowFallbackLogo />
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
