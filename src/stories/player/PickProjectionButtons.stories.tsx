/*
 * Renders the pick buttons once for each entry of a table of variants, with a title above each.
 * The player and projection come from the story's args and are the same throughout, while the
 * table decides which outcomes are offered and which one is selected.
 */
import { type ComponentProps, Fragment } from "react";
import { anOption, aProjection } from "../../../local-backend/world/picks/records.ts";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { aLobbyPlayer } from "../../picks/events/fixtures";
import { PlayerRowPickButtons } from "../../picks/players/PlayerRowPickButtons";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";
import { Title } from "../Title";

export default {
  title: "Components/Player",
  component: PlayerRowPickButtons,
  argTypes: { onSelection: { action: "pressed" }, onRemove: { action: "pressed" } },
  decorators: [
    getStyledDecorator([common.flex, common.alignStart, { padding: 20, backgroundColor: designSystem.colors.gray8 }]),
  ],
} satisfies StoryMeta<typeof PlayerRowPickButtons>;

const more = anOption("MORE", "1");
const less = anOption("LESS", "2");
const both = [more, less];

/**
 * The keys serve as both the visible titles and the React keys, so they must be unique.
 */
const variants: Record<string, Pick<ComponentProps<typeof PlayerRowPickButtons>, "allowedOutcomes" | "selection">> = {
  "Both buttons displayed, none selected": { allowedOutcomes: both },
  "Both buttons displayed, Less selected": { allowedOutcomes: both, selection: "LESS" },
  "Both buttons displayed, More selected": { allowedOutcomes: both, selection: "MORE" },
  "Less button displayed, selected": { allowedOutcomes: [less], selection: "LESS" },
  "More button displayed, not selected": { allowedOutcomes: [more] },
};

/**
 * The args leave out `allowedOutcomes`, named as the second type argument, because every variant
 * brings its own.
 */
export const ButtonsOptions: Story<typeof PlayerRowPickButtons, "allowedOutcomes"> = {
  args: { playerProjection: { player: aLobbyPlayer(), projection: aProjection() } },
  // Variant props come after the args and win over them. A variant without `selection` doesn't
  // overwrite it, so a selection set in the args would still show there.
  render: (args) =>
    Object.entries(variants).map(([title, props]) => (
      <Fragment key={title}>
        <Title text={title} />
        <PlayerRowPickButtons {...args} {...props} />
      </Fragment>
    )),
};
