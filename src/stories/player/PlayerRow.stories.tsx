import type { ComponentProps } from "react";
import { Box } from "../../design/primitives/Box";
import { PickButtonsWithFunctionality } from "../../picks/players/PickButtonsWithFunctionality";
import { PlayerRow } from "../../picks/players/PlayerRow";
import { ReasonBadge, RemoveButton } from "../../picks/players/PlayerRowParts";
import { PlayerRowPickButtons } from "../../picks/players/PlayerRowPickButtons";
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
const doNothing = () => {};

const SlipButtons = (props: Partial<ComponentProps<typeof PickButtonsWithFunctionality>>) => (
  <PickButtonsWithFunctionality {...row} {...operations} showButtonsLabels {...props} />
);

const ChosenSide = (props: Partial<ComponentProps<typeof PlayerRowPickButtons>>) => (
  <PlayerRowPickButtons
    playerProjection={{ player, projection: open }}
    allowedOutcomes={open.allowedOptions}
    selection="MORE"
    onSelection={doNothing}
    onRemove={doNothing}
    {...props}
  />
);

export const PlayerRowTemplates = () => (
  <>
    <Box backgroundColor="gray8" paddingHorizontal="s16">
      <Title alignCenter text="Default Projection View - Highlight Mode" />
      <PlayerRow {...row} projection={open}>
        <SlipButtons selectedProjection={open} />
      </PlayerRow>
      <Title alignCenter text="Position View Default - All Mode" />
      <PlayerRow {...row}>{(projection) => <SlipButtons selectedProjection={projection} />}</PlayerRow>
      <Title alignCenter text="Selection Mode" />
      <PlayerRow {...row} projection={open}>
        <ChosenSide />
        <RemoveButton player={player} onRemove={doNothing} />
      </PlayerRow>
      <Title alignCenter text="Unavailable" />
      {["event-removed", "outcome-removed", "type-changed"].map((reason) => (
        <PlayerRow key={reason} {...row} isVoided projection={open}>
          <ReasonBadge reason={reason} />
        </PlayerRow>
      ))}
      <PlayerRow
        event={event}
        player={{ ...player, id: "player_3", projections: [suspended] }}
        projection={suspended}
      />
    </Box>
    <Box backgroundColor="gray6" paddingHorizontal="s16">
      <Title alignCenter text="Light Bg - Changed Mode" />
      <PlayerRow
        {...row}
        projection={{ ...open, label: "Very long projection name test for multiline example" }}
        newProjection={{ ...open, value: 250 }}
        presentation="sheet"
      >
        <ChosenSide backgroundColor="gray5" />
      </PlayerRow>
      <Title alignCenter text="Light bg - Display Mode" />
      <PlayerRow {...row} presentation="sheet" />
    </Box>
  </>
);
