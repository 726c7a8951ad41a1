import type { ComponentProps } from "react";
import { Example, Side } from "../../design/gallery/Example";
import { League } from "../../foundation/graphql/enumerations";
import { PlayerImagePlaceholderContainer } from "../players/PlayerImagePlaceholderContainer";
import { PlayerProfileImage } from "../players/PlayerProfileImage";
import { logoAddress, photoAddress, pictureAddress } from "./pictureAddress";

type Card = Partial<ComponentProps<typeof PlayerProfileImage>>;

const team = { teamColor: "#CC0000", teamSecondaryColor: "#F5D130" };
const sizes = ["small", "big", "extra-large"] as const;

const states: Record<string, () => Card> = {
  "Photo and team": () => ({ playerImageUrl: photoAddress(7) }),
  "No photo": () => ({ playerImageUrl: pictureAddress("players/7/0.png") }),
  "Broken photo": () => ({ playerImageUrl: pictureAddress("players/nobody.png") }),
  "No team colour": () => ({ playerImageUrl: photoAddress(12), teamColor: undefined }),
  "Arc text": () => ({ playerImageUrl: photoAddress(21), arcText: "USA" }),
  "Number, football": () => ({ playerNumber: 12, league: League.Cfb }),
  "Number and arc text, football": () => ({ playerNumber: 0, league: League.Cfb, arcText: "OSU" }),
  "Number and arc text, basketball": () => ({ playerNumber: 34, league: League.Cbb, arcText: "DUKE" }),
  "On a sheet": () => ({ playerImageUrl: photoAddress(30), bgColor: "gray5", teamColor: "#0E2240" }),
  "Another size outside": () => ({ playerImageUrl: photoAddress(31), customSize: { width: 60, height: 80 } }),
};

export default function PlayerImageSection() {
  return (
    <>
      {Object.entries(states).map(([name, props]) => (
        <Example key={name} name={name}>
          <Side>
            {sizes.map((size) => (
              <PlayerProfileImage
                key={size}
                {...team}
                teamImageUrl={logoAddress("KC-E31837-FFB81C")}
                imageVariant={size}
                {...props()}
              />
            ))}
          </Side>
        </Example>
      ))}
      <Example name="Silhouettes by themselves">
        <Side>
          <PlayerImagePlaceholderContainer placeholderSize={{ width: 54, height: 48 }} />
          <PlayerImagePlaceholderContainer placeholderSize={{ width: 54, height: 48 }} masked />
        </Side>
      </Example>
    </>
  );
}
