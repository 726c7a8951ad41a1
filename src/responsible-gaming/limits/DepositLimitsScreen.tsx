import { useNavigation } from "@react-navigation/native";
import { trackRG } from "../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { LimitDuration, UserLimit } from "../../session/account/userLimits";
import { LimitLobby } from "./LimitLobby";
import { LimitLobbyLinks } from "./LimitLobbyLinks";
import { DEPOSIT_LIMIT_HEADER } from "./lobbyHeaders";

export default function DepositLimitsScreen() {
  const navigation = useNavigation();
  const open = (label: string, duration: LimitDuration, limit?: UserLimit) => {
    trackRG.depositLimitsScreen(label);
    KivoAnalytics.trackProductEvent(limit ? AnalyticsEvent.EDIT_DEPOSIT_LIMIT : AnalyticsEvent.ADD_DEPOSIT_LIMIT, {
      duration,
    });
    if (limit) navigation.navigate("DepositLimitEdit", { duration, amount: limit.amount });
    else navigation.navigate("DepositLimitAdd", { duration });
  };
  return (
    <LimitLobby
      {...DEPOSIT_LIMIT_HEADER}
      type="DEPOSIT"
      links={<LimitLobbyLinks type="DEPOSIT" handlePress={open} />}
      testID="depositLimitsDescription"
    />
  );
}
