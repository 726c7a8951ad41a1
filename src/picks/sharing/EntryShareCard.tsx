/*
 * Draws an entry as a card for sharing: a header, then its picks grouped by event. Each group's
 * picks are matched with their event by id and passed to a player card together with
 * `onLoadImage`, through which the owner learns when pictures are done. Between two neighbouring
 * picks of a group an icon appears if they form an edge combo. The last pick of a group has no
 * next player to compare with, so combos are not marked across groups.
 */
import { type ComponentRef, Fragment, type Ref } from "react";
import type { View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { designSystem } from "../../design/tokens/designSystem";
import type { GameMode } from "../../foundation/graphql/enumerations";
import { Product } from "../../foundation/product";
import { ShareCard } from "../../frame/ShareCard";
import { groupPicksByEvents } from "../entries/describeEntry";
import type { DetailedEntry } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import { playersHaveEdgeCombo } from "../slip/edgeCombos";
import { EdgeComboIcon, LightningIcon, SparklesIcon } from "../slip/slipIcons";
import { ShareEntryHeader } from "./card/ShareEntryHeader";
import { ShareEntryPlayerCard } from "./card/ShareEntryPlayerCard";

type GameModeIconProps = { gameMode: GameMode | null | undefined; grayedOut?: boolean };

/**
 * Graying out changes the background alone and wins over the mode's own color, while the icon
 * keeps showing the mode.
 */
export function GameModeIcon({ gameMode, grayedOut = false }: GameModeIconProps) {
  // Without a game mode the card's corner stays empty.
  if (!gameMode) return null;
  const isDynamic = gameMode === "DYNAMIC";
  // Any mode other than "DYNAMIC" gets the sparkles.
  const Icon = isDynamic ? LightningIcon : SparklesIcon;
  return (
    <Box
      width={24}
      height={24}
      borderRadius="r6"
      alignItems="center"
      justifyContent="center"
      backgroundColor={grayedOut ? "gray3" : isDynamic ? "purple1" : "white1"}
    >
      <Icon width={18} height={18} color="black" />
    </Box>
  );
}

type Props = {
  /**
   * Handed to the underlying `ShareCard`, so the owner can capture the card as a picture.
   */
  ref: Ref<ComponentRef<typeof View>>;
  entry: DetailedEntry;
  /**
   * Should hold the events of the entry's picks. A pick whose event is not found is still drawn,
   * with an undefined event.
   */
  events: readonly EventV2[];
  /** Called once for each pick, when its pictures have loaded or are missing. */
  onLoadImage: () => void;
};

/** An entry as a card, which is captured as the shared picture. */
export const EntryShareCard = ({ ref, entry, events, onLoadImage }: Props) => (
  <ShareCard
    ref={ref}
    product={Product.Pickem}
    corner={<GameModeIcon gameMode={entry.gameMode} grayedOut={entry.result === "VOID"} />}
  >
    <ShareEntryHeader entry={entry} />
    <Box padding="s16">
      {groupPicksByEvents(entry.picks ?? [], entry.edgeCombos).map(({ eventId, data }) =>
        data.map((pick, index) => (
          <Fragment key={`${eventId} ${pick.player.id}`}>
            <ShareEntryPlayerCard
              pick={pick}
              event={events.find(({ id }) => id === eventId)}
              onLoadImage={onLoadImage}
            />
            {playersHaveEdgeCombo(entry.edgeCombos ?? [], pick.player, data[index + 1]?.player) ? (
              <Box marginLeft="s24">
                <EdgeComboIcon width={16} height={16} color={designSystem.colors.gray3} />
              </Box>
            ) : null}
          </Fragment>
        )),
      )}
    </Box>
  </ShareCard>
);
