import { Box } from "../../design/primitives/Box";
import { PlayerRow } from "../../picks/players/PlayerRow";
import { GraphqlDecorator, NavigationDecorator } from "../decorators";
import type { StoryFile } from "../story";
import { Title } from "../Title";
import { event, open, operations, player, suspended } from "./fantasyPoints";

export default {
  title: "Components/Player",
  component: PlayerRow,
  decorators: [GraphqlDecorator, NavigationDecorator],
} satisfies StoryFile<typeof PlayerRow>;

const row = { player, event };
const unavailable = { ...row, mode: "unavailable", projection: open } as const;
const doNothing = () => {};

export const PlayerRowTemplates = () => (
  <>
    <Box backgroundColor="gray8" paddingHorizontal="s16">
      <Title alignCenter text="Default Projection View - Highlight Mode" />
      <PlayerRow {...row} {...operations} mode="highlight" projection={open} />
      <Title alignCenter text="Position View Default - All Mode" />
      <PlayerRow {...row} mode="all" />
      <Title alignCenter text="Selection Mode" />
      <PlayerRow
        {...row}
        mode="selection"
        projection={open}
        outcome="MORE"
        presentation="default"
        showTrash
        onRemoveFromLineup={doNothing}
      />
      <Title alignCenter text="Unavailable" />
      <PlayerRow {...unavailable} reason="event-removed" />
      <PlayerRow {...unavailable} reason="outcome-removed" />
      <PlayerRow {...unavailable} reason="type-changed" />
      <PlayerRow
        event={event}
        player={{ ...player, id: "player_3", projections: [suspended] }}
        mode="highlight"
        projection={suspended}
      />
    </Box>
    <Box backgroundColor="gray6" paddingHorizontal="s16">
      <Title alignCenter text="Light Bg - Changed Mode" />
      <PlayerRow
        {...row}
        mode="change"
        projection={{ ...open, label: "Very long projection name test for multiline example" }}
        newProjection={{ ...open, value: 250 }}
        outcome="MORE"
        presentation="sheet"
        onOutcomeChange={doNothing}
        onRemoveFromLineup={doNothing}
      />
      <Title alignCenter text="Light bg - Display Mode" />
      <PlayerRow {...row} mode="display" presentation="sheet" />
    </Box>
  </>
);
