import { useNavigation } from "@react-navigation/native";
import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { LimitDuration, UserLimit } from "../../session/account/userLimits";
import { LimitLobby } from "./LimitLobby";
import { LimitLobbyLinks } from "./LimitLobbyLinks";
import { ENTRY_LIMIT_HEADER } from "./lobbyHeaders";

export default function EntryLimitsScreen() {
  const navigation = useNavigation();
  const open = (label: string, duration: LimitDuration, limit?: UserLimit) => {
    trackRG.playLimitsScreen(label);
    KivoAnalytics.trackProductEvent(limit ? AnalyticsEvent.EDIT_PLAY_LIMIT : AnalyticsEvent.ADD_PLAY_LIMIT, {
      duration,
    });
    if (limit) navigation.navigate("EntryLimitEdit", { duration, amount: limit.amount });
    else navigation.navigate("EntryLimitAdd", { duration });
  };
  return (
    <LimitLobby {...ENTRY_LIMIT_HEADER} type="WAGER" links={<LimitLobbyLinks type="WAGER" handlePress={open} />} />
  );
}
