import { useIsFocused } from "@react-navigation/native";
import { memo } from "react";
import { useLeagueMarkets } from "../markets/catalogue";
import { useSubscribeLeagueOddsUpdate } from "../markets/subscriptions";
import { isMicroMarketCategory } from "../microMarkets/microMarketCache";
import { LeagueEventListMarketLayout } from "./LeagueEventListMarketLayout";
import { LeagueMicroMarketLayout } from "./LeagueMicroMarketLayout";
import { LeaguePlayerPropLayout } from "./LeaguePlayerPropLayout";
import type { LeagueTab } from "./leagueTab";

type Props = LeagueTab & { marketCategoryId: string; marketCategoryType: string };
type ContentProps = Props & { enabled: boolean };

function ReadContent({ marketCategoryId, marketCategoryType, enabled, ...tab }: ContentProps) {
  const category = useLeagueMarkets({ leagueId: tab.league.id, marketCategoryId }, undefined, enabled);
  const Layout = marketCategoryType === "player_props" ? LeaguePlayerPropLayout : LeagueEventListMarketLayout;
  return <Layout {...tab} category={category} />;
}

/** One tab of a league's page. It follows its prices while it is in front. */
export const LeagueMarketCategoryContent = memo(function LeagueMarketCategoryContent(props: Props) {
  const enabled = useIsFocused();
  useSubscribeLeagueOddsUpdate(props.league.id, props.marketCategoryId, enabled);
  const Content = isMicroMarketCategory(props.marketCategoryType) ? LeagueMicroMarketLayout : ReadContent;
  return <Content {...props} enabled={enabled} />;
});
