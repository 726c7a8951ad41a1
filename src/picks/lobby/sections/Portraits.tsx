import type { PropsWithChildren } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { ProgressiveContent } from "../../../design/loading/deferred";
import { AnimatedPressableOpacity } from "../../../design/primitives/AnimatedPressableOpacity";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { keyboardScrollProps } from "../../../design/screen/keyboardScrollProps";
import { LoadingSkeleton } from "../../../design/screen/LoadingSkeleton";
import type { ThemeColor } from "../../../design/tokens/theme";
import { isWeb } from "../../../device/platform/platform";
import { PlayerProfileImage } from "../../../sports/players/PlayerProfileImage";
import type { LobbyPlayer } from "../../events/players";
import { usePlayerPicture } from "../../leagues/playerPicture";
import { SectionTitle } from "./SectionTitle";

const PORTRAIT_WIDTH = 72;

type PlayerPortraitProps = { player: LobbyPlayer; nameColor: ThemeColor };

export function PlayerPortrait({ player, nameColor }: PlayerPortraitProps) {
  const { team, event } = player;
  const picture = usePlayerPicture(player, event?.league ?? team?.league ?? player.league, team);
  return (
    <Box width={PORTRAIT_WIDTH} rowGap="s8">
      <PlayerProfileImage {...picture} imageVariant="extra-large" bgColor="gray5" />
      <Text variant="titleSmall" color={nameColor} textAlign="center" numberOfLines={1}>
        {player.lastName}
      </Text>
    </Box>
  );
}

export const PortraitSkeleton = () => (
  <Box width={PORTRAIT_WIDTH} height={148} alignItems="center">
    <LoadingSkeleton width={PORTRAIT_WIDTH} height={102} borderRadius="r16" />
    <LoadingSkeleton width={56} height={12} borderRadius="r4" marginTop="s10" />
    <LoadingSkeleton width={40} height={12} borderRadius="r4" marginTop="s6" />
  </Box>
);

type PortraitButtonProps = PropsWithChildren<{
  width?: number;
  /** Undefined if there is nothing to open, which disables the button. */
  onPress?: () => void;
}>;

export const PortraitButton = ({ width, onPress, children }: PortraitButtonProps) => (
  <Box width={width}>
    <AnimatedPressableOpacity
      disabled={!onPress}
      onPress={onPress}
      pressableProps={{ role: "button" }}
      alignItems="flex-end"
    >
      {children}
    </AnimatedPressableOpacity>
  </Box>
);

export const skeletonIndexes = Array.from({ length: isWeb ? 10 : 5 }, (_, index) => index);

type PortraitListProps = PropsWithChildren<{
  title: string;
  /** Whether the children are skeletons. */
  isLoading: boolean;
  gap?: number;
  showsIndicator?: boolean;
  testID?: string;
}>;

/** A section with a horizontal list of players. */
export const PortraitList = ({
  title,
  isLoading,
  gap,
  showsIndicator = false,
  testID,
  children,
}: PortraitListProps) => (
  <Box paddingBottom="s28">
    <SectionTitle title={title} />
    <ScrollView
      {...keyboardScrollProps}
      testID={testID}
      horizontal
      showsHorizontalScrollIndicator={showsIndicator}
      style={styles.list}
      contentContainerStyle={[styles.content, { gap }]}
    >
      <ProgressiveContent key={isLoading ? "skeletons" : "players"} first={5}>
        {children}
      </ProgressiveContent>
    </ScrollView>
  </Box>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: { paddingHorizontal: 16 },
});
