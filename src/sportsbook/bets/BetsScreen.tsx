import { useEffect } from "react";
import { LoadingScreen } from "../../design/screen/LoadingScreen";
import { TabbedLists } from "../../design/tabs/TabbedLists";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { useTranslation } from "../../foundation/texts/texts";
import { fetchAhead } from "../../frame/navigation/fetchAhead";
import { betRoute } from "../betDetails/betRoute";
import { betShareRoute } from "../betSharing/betShareRoute";
import { useInfiniteBetsQuery } from "../betslip/placedBets";
import { BetList } from "./BetList";
import { sections } from "./betsTabs";

const capitals = { textTransform: "capitalize" } as const;

/** The user's bets, in a tab for each way that they may stand. */
export default function BetsScreen() {
  const { t } = useTranslation("bets");
  const { isLoading, errorUpdateCount } = useInfiniteBetsQuery({ tab: "Open" });
  useEffect(() => {
    fetchAhead([betRoute.screen, betShareRoute.screen]);
  }, []);
  // A failure stays in its tab while it is tried again.
  if (isLoading && !errorUpdateCount) return <LoadingScreen />;
  const tabs = Object.fromEntries(
    Object.entries(sections).map(([name, params]) => [name, { title: toTitleCase(t(params.tabType)), params }]),
  );
  return <TabbedLists title={t("my_bets_title")} titleOverrideStyle={capitals} tabs={tabs} List={BetList} />;
}
