import { StyleSheet, View } from "react-native";
import Animated, { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from "react-native-reanimated";
import { CloseIcon } from "../../../design/icons/CloseIcon";
import { selectedState } from "../../../design/primitives/selectedState";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import { Path, Svg } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { useSource } from "../../../foundation/ports";
import { useTranslation } from "../../../foundation/texts/texts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { user } from "../../../session/user/user";
import { formatPlayerName } from "../../../sports/players/formatPlayerName";
import type { LobbyPlayer } from "../../events/players";
import { useFavorites } from "../../favorites/useFavorites";
import {
  findEnabledLobbyComponentByOrderingKey,
  LobbyComponent,
  lobbyItemsSelector,
} from "../../lobbyContent/lobbyComponents";

const { gray1 } = designSystem.colors;

const StarIcon = ({ isFilled }: { isFilled: boolean }) => (
  <Svg width={24} height={24} viewBox="0 0 24 24">
    <Path
      d="M12 3.2l2.7 5.6 6.1.9-4.4 4.3 1 6.1L12 17.2l-5.4 2.9 1-6.1-4.4-4.3 6.1-.9z"
      fill={isFilled ? gray1 : "none"}
      stroke={gray1}
      strokeWidth={1.75}
      strokeLinejoin="round"
    />
  </Svg>
);

function FavoriteStar({ playerId }: { playerId: string }) {
  const { favoritesIds, addFavorite, removeFavorite } = useFavorites();
  const isFavorite = favoritesIds.includes(playerId);
  return (
    <Touchable
      role="button"
      aria-label="Favorite"
      {...selectedState(isFavorite)}
      hitSlop={12}
      onPress={() => void (isFavorite ? removeFavorite : addFavorite)(playerId)}
      style={styles.star}
    >
      <StarIcon isFilled={isFavorite} />
    </Touchable>
  );
}

type Props = {
  player: LobbyPlayer;
  scrollOffset: SharedValue<number>;
  /** The scroll offset at which the bar with the player's name appears. 0 until it is measured. */
  scrollableHeaderHeight: SharedValue<number>;
  close: () => void;
};

/**
 * Overlays the content with the favourite star and, once the content's own player name has scrolled away, a bar with
 * the name.
 */
export function Header({ player, scrollOffset, scrollableHeaderHeight, close }: Props) {
  const { t } = useTranslation("common");
  const isSignedIn = !useSource(user, ({ guest }) => guest);
  const lobbyItems = useJurisdictionStore(lobbyItemsSelector);
  const canHaveFavorites =
    isSignedIn && !!findEnabledLobbyComponentByOrderingKey(lobbyItems, LobbyComponent.FavoritesPlayers);
  const titleStyle = useAnimatedStyle(() => {
    const headerHeight = scrollableHeaderHeight.get();
    const isMeasured = headerHeight > 0;
    const opacity = isMeasured
      ? interpolate(scrollOffset.get(), [headerHeight - 1, headerHeight], [0, 1], Extrapolation.CLAMP)
      : 0;
    // An invisible view would still receive presses.
    return { opacity, display: opacity > 0 ? "flex" : "none" };
  });
  return (
    <>
      <Animated.View style={[styles.title, titleStyle]}>
        <Touchable role="button" aria-label={t("close")} hitSlop={12} onPress={close}>
          <CloseIcon />
        </Touchable>
        <Text variant="titleMedium" numberOfLines={1} textAlign="center" flex={1}>
          {formatPlayerName(player, /* showFullName */ true)}
        </Text>
        {/* As wide as the button, so that the name is centred. */}
        <View style={styles.spacer} />
      </Animated.View>
      {canHaveFavorites ? <FavoriteStar playerId={player.id} /> : null}
    </>
  );
}

const { colors } = designSystem;

const styles = StyleSheet.create({
  title: {
    position: "absolute",
    top: 0,
    left: 0,
    right: 0,
    flexDirection: "row",
    alignItems: "center",
    columnGap: 12,
    paddingHorizontal: 16,
    paddingBottom: 12,
    backgroundColor: colors.gray6,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.gray4,
  },
  spacer: { width: 24 },
  star: { position: "absolute", top: 0, right: 16 },
});
