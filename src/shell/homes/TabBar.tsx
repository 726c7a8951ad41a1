import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { useRoute } from "@react-navigation/native";
import { Pressable, StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box, Row, SizedBox } from "../../design/primitives/Box";
import { screenLinkProps } from "../../design/primitives/linkProps";
import { Text } from "../../design/primitives/Text";
import { webMaxWidthStyle } from "../../design/screen/MaxWidthWrapper";
import { common } from "../../design/tokens/common";
import { designSystem, SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import { useRepeatedRequest } from "../../foundation/effects/requests";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useSource } from "../../foundation/ports";
import { useIsSlipBesideTabs } from "../../frame/HomeBars";
import { user } from "../../session/user/user";
import { useWallet } from "../../session/wallet/walletStore";

const { gray1, gray3, gray5 } = designSystem.colors;

/** In ms. */
const BALANCE_POLL_INTERVAL = 60_000;

/** The user's balance in short: "$1.2k". */
export function WalletTotal({ isFocused }: { isFocused: boolean }) {
  const { wallet, total, actions } = useWallet();
  // Entries and bets are settled at any time, and only the screens that show them learn of it.
  useRepeatedRequest(/* isNeeded */ true, actions.loadUserWallet, BALANCE_POLL_INTERVAL);
  if (!wallet) return <SizedBox value={24} />;
  return (
    <Text variant="buttonLabel" numberOfLines={1} color={isFocused ? "gray1" : total === 0 ? "red" : "gray3"}>
      {toLocaleCurrency(total, /* dropZeroCents */ false, /* compact */ true)}
    </Text>
  );
}

export function TabBar({ state, navigation, descriptors }: BottomTabBarProps) {
  const { name: home } = useRoute();
  const insets = useSafeAreaInsets();
  const isGuest = useSource(user, ({ guest }) => guest);
  // The Picks lobby has no line above the bar.
  const isOverLobby = state.routes[state.index].name === "Lobby";

  const open = (route: (typeof state.routes)[number], isFocused: boolean) => {
    const { defaultPrevented } = navigation.emit({ type: "tabPress", target: route.key, canPreventDefault: true });
    if (!isFocused && !defaultPrevented) navigation.navigate(route.name);
  };

  return (
    <Box
      backgroundColor="gray8"
      style={[
        useIsSlipBesideTabs() && common.flex,
        !isOverLobby && styles.separated,
        { paddingLeft: insets.left, paddingRight: insets.right, paddingBottom: insets.bottom },
      ]}
    >
      <Row role="tablist" style={styles.row}>
        {state.routes.map((route, index) => {
          const { tabBarIcon, title } = descriptors[route.key].options;
          const isFocused = index === state.index;
          return (
            <Pressable
              key={route.key}
              {...screenLinkProps(route.name, home)}
              testID={route.name}
              role="tab"
              aria-selected={isFocused}
              onPress={() => open(route, isFocused)}
              style={styles.tab}
            >
              <Box height={24} alignItems="center" justifyContent="center">
                {route.name === "AccountStack" && !isGuest ? (
                  <WalletTotal isFocused={isFocused} />
                ) : (
                  tabBarIcon?.({ focused: isFocused, color: isFocused ? gray1 : gray3, size: 24 })
                )}
              </Box>
              <Text variant="labelSmall" numberOfLines={1} color={isFocused ? "gray1" : "gray3"} style={styles.title}>
                {title}
              </Text>
            </Pressable>
          );
        })}
      </Row>
    </Box>
  );
}

const styles = StyleSheet.create({
  separated: { borderTopWidth: SEPARATOR_HEIGHT, borderTopColor: gray5 },
  row: { alignSelf: "center", width: "100%", ...webMaxWidthStyle },
  tab: { flex: 1, alignItems: "center", gap: 4, paddingVertical: 8 },
  // The padding keeps a truncated title's last letter whole.
  title: { fontSize: 10, lineHeight: 12, fontWeight: "600", paddingHorizontal: 2 },
});
