/*
 * Shows the player tile for each kind of projection, at one fixed width. The projections are
 * copies of the shared open projection with another type, value or set of options, so they keep
 * its statistic. That matters because the tile follows the statistic filter in a global store: a
 * decorator sets the filter to that statistic through `TemporaryStoreState` before the stories
 * rely on it.
 */
import { Fragment } from "react";
import { anOption } from "../../../local-backend/world/picks/records.ts";
import { Box } from "../../design/primitives/Box";
import type { Projection } from "../../picks/events/events";
import { PlayerTile } from "../../picks/players/PlayerTile";
import { usePlayerFiltersStore } from "../../picks/players/playerFilters";
import { GraphqlDecorator, NavigationDecorator } from "../decorators";
import type { Decorator, StoryMeta } from "../story";
import { TemporaryStoreState } from "../TemporaryStoreState";
import { Title } from "../Title";
import { event, listCallbacks, openProjection, player, suspendedProjection } from "./playerFixtures";

/**
 * `getState` reads the store without a hook, so the action can be taken here, outside a component.
 */
const { setPlayerProjectionFilter } = usePlayerFiltersStore.getState().actions;
/**
 * One filter fits all the tiles, because their projections share the key and label of
 * `openProjection`. A variant with another statistic would need its own filter.
 */
const chooseStatistic = () => setPlayerProjectionFilter(openProjection.key, openProjection.label);

/** Tiles show the statistic that is selected on the league's page. */
const StatisticDecorator: Decorator = (Story, { args }) => (
  <TemporaryStoreState store={usePlayerFiltersStore} setUp={chooseStatistic}>
    <Story {...args} />
  </TemporaryStoreState>
);

export default {
  title: "Components/Player",
  component: PlayerTile,
  decorators: [GraphqlDecorator, NavigationDecorator, StatisticDecorator],
} satisfies StoryMeta<typeof PlayerTile>;

const more = [anOption("MORE")];
const less = [anOption("LESS")];
/**
 * Keeps the regular value 10.5 beside the raised 11.5 and allows just MORE. The edge below has the
 * same two numbers but allows just LESS.
 */
const boosted: Projection = { ...openProjection, type: "BOOSTED", nonRegularValue: 11.5, allowedOptions: more };
const edge: Projection = { ...openProjection, type: "EDGE_1", nonRegularValue: 11.5, allowedOptions: less };
/**
 * Shares the type "SPECIAL" with the discounted projection; the positive percentage is what sets
 * it apart.
 */
const surge: Projection = {
  ...openProjection,
  type: "SPECIAL",
  nonRegularValue: 12.5,
  nonRegularPercentage: 10,
  allowedOptions: more,
};
/** Special projections without a positive percentage are discounted. */
const discounted: Projection = { ...openProjection, type: "SPECIAL", nonRegularValue: 22.5, allowedOptions: less };
/**
 * Has the same 22.5 as the discounted projection, but its own type, and MORE in place of LESS.
 */
const anchor: Projection = { ...openProjection, type: "ANCHOR", nonRegularValue: 22.5, allowedOptions: more };

/**
 * Used for both the box and the tile's `containerWidth`. The two must agree, or the tile would lay
 * itself out for a space it doesn't have.
 */
const WIDTH = 174.5;

/**
 * The callbacks are optional: the first three variants pass them, and the others render the tile
 * without any.
 */
const variants: Record<string, { projections: Projection[] } & Partial<typeof listCallbacks>> = {
  "Multiple projection types": { projections: [openProjection, edge, boosted, surge], ...listCallbacks },
  "Default Projection View": { projections: [openProjection], ...listCallbacks },
  "Regular + Boosted Projection View": { projections: [openProjection, boosted], ...listCallbacks },
  "Edge Projection View": { projections: [edge] },
  "Surge Projection View": { projections: [surge] },
  "Discounted Projection View": { projections: [discounted] },
  "Anchor Projection View": { projections: [anchor] },
  "Suspended View": { projections: [suspendedProjection] },
};

/**
 * Taking `projections` out leaves just the callbacks, if there are any, in `tile`. The same list
 * then goes to the player and to both projection props, so the tile sees one consistent set.
 */
export const PlayerTileTemplates = () => (
  <Box backgroundColor="gray8" width={WIDTH}>
    {Object.entries(variants).map(([title, { projections, ...tile }]) => (
      <Fragment key={title}>
        <Title alignCenter text={title} />
        <PlayerTile
          {...tile}
          player={{ ...player, projections }}
          event={event}
          playerProjections={projections}
          allProjections={projections}
          projectionTypeSection="REGULAR"
          containerWidth={WIDTH}
        />
      </Fragment>
    ))}
  </Box>
);
