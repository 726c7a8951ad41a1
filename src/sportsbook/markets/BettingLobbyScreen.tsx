import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { Screen } from "../../design/screen/Screen";
import { LobbyProductSwitchButton } from "../../frame/LobbyProductSwitchButton";
import PlannedScreen from "../../frame/navigation/PlannedScreen";
import { LobbyCarousel } from "../../promotions/LobbyCarousel";

/** The way to Picks. What the sportsbook offers is still to be built. */
export default function BettingLobbyScreen() {
  return (
    <Screen>
      <MaxWidthWrapper>
        <LobbyProductSwitchButton />
        <LobbyCarousel />
      </MaxWidthWrapper>
      <PlannedScreen title="The sportsbook's lobby" />
    </Screen>
  );
}
