import { memo } from "react";
import { useWindowDimensions } from "react-native";
import { InfoOutlineIcon } from "../../../design/icons/infoIcons";
import { Box, Row, TouchableBox } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import { MaxWidthWrapper } from "../../../design/screen/MaxWidthWrapper";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { common } from "../../../design/tokens/common";
import { MAX_WEB_WIDTH } from "../../../device/platform/platform";
import { ProjectionType } from "../../../foundation/graphql/enumerations";
import { t } from "../../../foundation/texts/texts";
import { showFantasyPointsModal } from "../../players/fantasyPoints";
import { PlayerTile } from "../../players/PlayerTile";
import type { PickOperations } from "../../players/pickHandlers";
import { Filters, usePlayerFiltersStore } from "../../players/playerFilters";
import { SlipPlayerRow } from "../../players/SlipPlayerRow";
import { allPlayerPropsSelector, getOpenProjections, usePlayerProjections } from "../../projections/playerProps";
import type { IndexedPlayer, Section } from "./listItems";

const FANTASY_POINTS_LABEL = "Fantasy PTS";

const getDescription = (type: ProjectionType) => {
  if (type === ProjectionType.Special) return t("betslip_pickem:special_picks_description");
  return type === ProjectionType.Boosted ? t("betslip_pickem:boosted_picks_description") : undefined;
};

export function SectionTitle({ section, filterType }: { section: Section; filterType: Filters }) {
  const { title, projectionType, data } = section;
  const { showInfoSheet } = useAlerts();
  const isFantasyPoints = usePlayerFiltersStore(
    ({ playerProjectionLabel }) => playerProjectionLabel === FANTASY_POINTS_LABEL,
  );
  const isRegular = projectionType === ProjectionType.Regular;
  const league = data[0]?.league;
  const hasExplanation = !isRegular || (filterType === Filters.Projection && isFantasyPoints);

  const showExplanation = () => {
    if (!isRegular)
      showInfoSheet({ title, description: getDescription(projectionType), buttonLabel: t("common:dismiss") });
    else if (league) showFantasyPointsModal({ league });
  };
  return (
    <MaxWidthWrapper isNarrow={filterType !== Filters.Projection}>
      <Row alignItems="center" gap="s8" paddingHorizontal="s16" paddingVertical="s12">
        <Text variant="titleLarge" role="heading">
          {title}
        </Text>
        {hasExplanation ? (
          <TouchableBox
            role="button"
            aria-label={`${t("common:more_info")}: ${title}`}
            hitSlop={12}
            onPress={showExplanation}
          >
            <InfoOutlineIcon width={18} height={18} />
          </TouchableBox>
        ) : null}
      </Row>
    </MaxWidthWrapper>
  );
}

type Props = Required<PickOperations> & IndexedPlayer & { analyticsTag: string };

export const ListedPlayer = ({ index, ...row }: Props) => (
  <MaxWidthWrapper isNarrow>
    <Box paddingHorizontal="s16" testID={`listedPlayer-${index}`}>
      <SlipPlayerRow {...row} testID={String(index)} />
    </Box>
    <LineSeparator style={common.separator} />
  </MaxWidthWrapper>
);

const ROW_PADDING = 16;
const TILE_GAP = 12;
const MIN_TILE_WIDTH = 158;

type SharedProps = Required<PickOperations> & { projectionType: ProjectionType; analyticsTag: string };

const ListedTile = memo(function ListedTile({
  player,
  index,
  width,
  projectionType,
  ...tile
}: SharedProps & IndexedPlayer & { width: number }) {
  const fetchedProjections = player.event && { eventId: player.event.id, projections: player.projections };
  const projections = usePlayerProjections(allPlayerPropsSelector(player.id, fetchedProjections));
  if (!player.event) return null;
  return (
    <Box flex={1} minWidth={MIN_TILE_WIDTH} maxWidth={width} testID={`listedPlayer-${index}`}>
      <PlayerTile
        {...tile}
        player={player}
        event={player.event}
        playerProjections={getOpenProjections(projections)}
        allProjections={projections}
        projectionTypeSection={projectionType}
        containerWidth={width}
        testID={String(index)}
      />
    </Box>
  );
});

/** A row of the grid. The tiles of an incomplete last row are no wider than the others. */
export const ProjectionTileRow = memo(function ProjectionTileRow({
  players,
  columns,
  ...shared
}: SharedProps & { players: readonly IndexedPlayer[]; columns: number }) {
  const { width: windowWidth } = useWindowDimensions();
  const rowWidth = Math.min(windowWidth, MAX_WEB_WIDTH);
  const widthOfAllTiles = rowWidth - 2 * ROW_PADDING - TILE_GAP * (columns - 1);
  const tileWidth = Math.max(MIN_TILE_WIDTH, widthOfAllTiles / columns);
  return (
    <Row width="100%" maxWidth={MAX_WEB_WIDTH} alignSelf="center" gap="s12" paddingHorizontal="s16" paddingBottom="s12">
      {players.map(({ player, index }) => (
        <ListedTile
          {...shared}
          key={`pickItem-${player.event?.id}-${player.id}`}
          player={player}
          index={index}
          width={tileWidth}
        />
      ))}
    </Row>
  );
});
