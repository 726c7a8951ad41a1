import { useIsFocused } from "@react-navigation/native";
import { ScrollView, StyleSheet } from "react-native";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Box } from "../../design/primitives/Box";
import { keyboardScrollProps } from "../../design/screen/keyboardScrollProps";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { RefreshControl } from "../../design/screen/RefreshControl";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { useForceRefresh } from "../../design/screen/useForceRefresh";
import { useIsShortWindow } from "../../design/screen/windowSize";
import { useTranslation } from "../../foundation/texts/texts";
import { BottomFooterRG } from "../../responsible-gaming/FooterRG";
import { MarketsUnavailable } from "../accordions/MarketsUnavailable";
import { FeaturedBetCard } from "./FeaturedBetCard";
import { useFeaturedBets, useSubscribeFeaturedBets } from "./featuredBets";

function NoFeaturedBets() {
  const { t } = useTranslation("league_hub_sbk");
  return (
    <MarketsUnavailable
      title={t("featured_bets_unavailable")}
      description={t("featured_bets_unavailable_description")}
    />
  );
}

export default function FeaturedHubScreen() {
  const { t } = useTranslation("bets");
  const query = useFeaturedBets({ limit: 20 }, useIsFocused());
  const { data, error, isLoading } = query;
  const { forceRefreshing, onRefresh } = useForceRefresh(query.refetch);
  useSubscribeFeaturedBets(data);
  // `data` is never undefined, but an empty list may only mean that nothing has been fetched yet.
  const areBetsUnknown = !data.length && (isLoading || !!error);
  const doBarsScrollAway = useIsShortWindow();
  const bar = (
    <>
      <ScreenNavBar title={t("featured_bets")} />
      <LineSeparator />
    </>
  );
  return (
    <Screen>
      {doBarsScrollAway ? null : bar}
      <ScrollView
        {...keyboardScrollProps}
        contentContainerStyle={styles.content}
        refreshControl={<RefreshControl refreshing={forceRefreshing} onRefresh={onRefresh} />}
      >
        {doBarsScrollAway ? bar : null}
        <MaxWidthWrapper isNarrow>
          <WhenLoaded
            query={{ ...query, data: areBetsUnknown ? undefined : data }}
            changes="live"
            isEmpty={(bets) => !bets.length}
            empty={<NoFeaturedBets />}
          >
            {(bets) => (
              <Box gap="s16" padding="s16">
                {bets.map((bet) => (
                  <FeaturedBetCard key={bet.id} featuredBet={bet} />
                ))}
              </Box>
            )}
          </WhenLoaded>
          {isLoading ? null : <BottomFooterRG footerMarginTop="s64" />}
        </MaxWidthWrapper>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 64 } });
