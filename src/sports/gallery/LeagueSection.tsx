import { useState } from "react";
import { Example, SideBySide } from "../../design/gallery/Example";
import { Badge } from "../../design/primitives/Badge";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LeagueButton, LobbyLeagueSkeleton } from "../leagues/LeagueButton";

const bannerOf = (league: string) => ({ url: `/services/pictures/leagues/${league}.svg` });

export default function LeagueSection() {
  const [pressed, setPressed] = useState("none");
  return (
    <>
      <Example name="LeagueButton: logos, none, an icon, an element for a text, disabled">
        <SideBySide>
          {["NBA", "MLB"].map((league) => (
            <LeagueButton
              key={league}
              banner={bannerOf(league)}
              label={league}
              subLabel="12 games"
              onPress={() => setPressed(league)}
            />
          ))}
          <LeagueButton label="No logo" subLabel="1 game" />
          <LeagueButton
            icon={<Box width={26} height={26} borderRadius="r16" backgroundColor="red" />}
            label="Live"
            labelColor="red"
            subLabel="3 games"
          />
          <LeagueButton banner={bannerOf("NHL")} label="A league with a long name" subLabel={<Badge label="New" />} />
          <LeagueButton
            banner={bannerOf("NFL")}
            label="NFL"
            subLabel="0 games"
            disabled
            onPress={() => setPressed("NFL")}
          />
        </SideBySide>
        <Text variant="bodySmall">{`Pressed: ${pressed}`}</Text>
      </Example>
      <Example name="LobbyLeagueSkeleton">
        <SideBySide>
          <LobbyLeagueSkeleton />
          <LobbyLeagueSkeleton />
          <LobbyLeagueSkeleton />
        </SideBySide>
      </Example>
    </>
  );
}
