import { Fragment } from "react";
import { anOption } from "../../../local-backend/world/picks/records.ts";
import { Box } from "../../design/primitives/Box";
import type { Projection } from "../../picks/events/events";
import { PlayerTile } from "../../picks/players/PlayerTile";
import { usePlayerFiltersStore } from "../../picks/players/playerFilters";
import { BorrowedStore } from "../BorrowedStore";
import { GraphqlDecorator, NavigationDecorator } from "../decorators";
import type { Decorator, StoryFile } from "../story";
import { Title } from "../Title";
import { event, open, operations, player, suspended } from "./fantasyPoints";

const { setPlayerProjectionFilter } = usePlayerFiltersStore.getState().actions;
const chooseStatistic = () => setPlayerProjectionFilter(open.key, open.label);

/** Tiles show the statistic that is selected on the league's page. */
const StatisticDecorator: Decorator = (Story, { args }) => (
  <BorrowedStore store={usePlayerFiltersStore} fill={chooseStatistic}>
    <Story {...args} />
  </BorrowedStore>
);

export default {
  title: "Components/Player",
  component: PlayerTile,
  decorators: [GraphqlDecorator, NavigationDecorator, StatisticDecorator],
} satisfies StoryFile<typeof PlayerTile>;

const more = [anOption("MORE")];
const less = [anOption("LESS")];
const boosted: Projection = { ...open, type: "BOOSTED", nonRegularValue: 11.5, allowedOptions: more };
const edge: Projection = { ...open, type: "EDGE_1", nonRegularValue: 11.5, allowedOptions: less };
const surge: Projection = {
  ...open,
  type: "SPECIAL",
  nonRegularValue: 12.5,
  nonRegularPercentage: 10,
  allowedOptions: more,
};
const discounted: Projection = { ...open, type: "SPECIAL", nonRegularValue: 22.5, allowedOptions: less };
const anchor: Projection = { ...open, type: "ANCHOR", nonRegularValue: 22.5, allowedOptions: more };

const WIDTH = 174.5;

const variants: Record<string, { lines: Projection[] } & Partial<typeof operations>> = {
  "Multiple projection types": { lines: [open, edge, boosted, surge], ...operations },
  "Default Projection View": { lines: [open], ...operations },
  "Regular + Boosted Projection View": { lines: [open, boosted], ...operations },
  "Edge Projection View": { lines: [edge] },
  "Surge Projection View": { lines: [surge] },
  "Discounted Projection View": { lines: [discounted] },
  "Anchor Projection View": { lines: [anchor] },
  "Suspended View": { lines: [suspended] },
};

export const PlayerTileTemplates = () => (
  <Box backgroundColor="gray8" width={WIDTH}>
    {Object.entries(variants).map(([title, { lines, ...tile }]) => (
      <Fragment key={title}>
        <Title alignCenter text={title} />
        <PlayerTile
          {...tile}
          player={{ ...player, projections: lines }}
          event={event}
          playerProjections={lines}
          allProjections={lines}
          projectionTypeSection="REGULAR"
          containerWidth={WIDTH}
        />
      </Fragment>
    ))}
  </Box>
);
