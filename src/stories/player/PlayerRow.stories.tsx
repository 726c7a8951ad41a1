/*
 * Lays out the player row in its modes on two backgrounds: lists and selections on the darker
 * page, changed and display rows as sheets on the other. The row gets its buttons, badge or remove
 * button as children, so the two small helpers supply those with working defaults. The player,
 * event and projections come from the shared fixtures, and the callbacks do nothing lasting, so a
 * press leaves the rows as they are.
 */
import type { ComponentProps } from "react";
import { Box } from "../../design/primitives/Box";
import { PickButtonsWithFunctionality } from "../../picks/players/PickButtonsWithFunctionality";
import { PlayerRow } from "../../picks/players/PlayerRow";
import { ReasonBadge, RemoveButton } from "../../picks/players/PlayerRowParts";
import { PlayerRowPickButtons } from "../../picks/players/PlayerRowPickButtons";
import { GraphqlDecorator, NavigationDecorator } from "../decorators";
import type { StoryMeta } from "../story";
import { Title } from "../Title";
import { event, listCallbacks, openProjection, player, suspendedProjection } from "./playerFixtures";

export default {
  title: "Components/Player",
  component: PlayerRow,
  decorators: [GraphqlDecorator, NavigationDecorator],
} satisfies StoryMeta<typeof PlayerRow>;

/**
 * Spread first into the rows, so that props written after it, such as `projection`, add to it or
 * win.
 */
const playerAndEvent = { player, event };
const doNothing = () => {};

/**
 * Callers pass the projection, while the player, event and list callbacks are filled in here. The
 * props are spread last and can override any of these.
 */
const SlipButtons = (props: Partial<ComponentProps<typeof PickButtonsWithFunctionality>>) => (
  <PickButtonsWithFunctionality {...playerAndEvent} {...listCallbacks} showButtonsLabels {...props} />
);

/**
 * Keeps MORE selected whatever is pressed, since the selection is a constant and both callbacks
 * are empty. The outcomes are taken from the same projection that is shown, so the two can't
 * disagree.
 */
const SelectedOutcome = (props: Partial<ComponentProps<typeof PlayerRowPickButtons>>) => (
  <PlayerRowPickButtons
    playerProjection={{ player, projection: openProjection }}
    allowedOutcomes={openProjection.allowedOptions}
    selection="MORE"
    onSelection={doNothing}
    onRemove={doNothing}
    {...props}
  />
);

/**
 * Rows take children as elements or as a function. The "All Mode" row is given no projection, so
 * it uses the function form to pass the one it shows on to the buttons. The suspended row copies
 * the player with another id and with the suspended projection as its only one. In "Changed Mode"
 * the old and new projections are copies that differ in label and in value, 10.5 against 250.
 */
export const PlayerRowTemplates = () => (
  <>
    <Box backgroundColor="gray8" paddingHorizontal="s16">
      <Title alignCenter text="Default Projection View - Highlight Mode" />
      <PlayerRow {...playerAndEvent} projection={openProjection}>
        <SlipButtons selectedProjection={openProjection} />
      </PlayerRow>
      <Title alignCenter text="Position View Default - All Mode" />
      <PlayerRow {...playerAndEvent}>{(projection) => <SlipButtons selectedProjection={projection} />}</PlayerRow>
      <Title alignCenter text="Selection Mode" />
      <PlayerRow {...playerAndEvent} projection={openProjection}>
        <SelectedOutcome />
        <RemoveButton player={player} onRemove={doNothing} />
      </PlayerRow>
      <Title alignCenter text="Unavailable" />
      {(["event-removed", "outcome-removed", "type-changed"] as const).map((reason) => (
        <PlayerRow key={reason} {...playerAndEvent} isVoided projection={openProjection}>
          <ReasonBadge reason={reason} />
        </PlayerRow>
      ))}
      <PlayerRow
        event={event}
        player={{ ...player, id: "player_3", projections: [suspendedProjection] }}
        projection={suspendedProjection}
      />
    </Box>
    <Box backgroundColor="gray6" paddingHorizontal="s16">
      <Title alignCenter text="Light Bg - Changed Mode" />
      <PlayerRow
        {...playerAndEvent}
        projection={{ ...openProjection, label: "Very long projection name test for multiline example" }}
        newProjection={{ ...openProjection, value: 250 }}
        presentation="sheet"
      >
        <SelectedOutcome backgroundColor="gray5" />
      </PlayerRow>
      <Title alignCenter text="Light bg - Display Mode" />
      <PlayerRow {...playerAndEvent} presentation="sheet" />
    </Box>
  </>
);
