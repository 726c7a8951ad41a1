import { Button } from "../../design/primitives/Button";
import { useAlerts } from "../../design/sheets/useAlerts";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { useReadFirst } from "../../frame/useReadFirst";
import { useActiveWallet } from "../../session/wallet/useActiveWallet";
import { useNavigateToWithdraw } from "./useNavigateToWithdraw";
import { useWithdrawalStatus } from "./useWithdrawalStatus";

/** Leads to a withdrawal from the wallet that money screens work on, or says why there is none. */
export function WithdrawButton() {
  const { t } = useTranslation("account");
  const { showInfoSheet } = useAlerts();
  const { activeWalletProductName: product } = useActiveWallet();
  const { canWithdraw, infoSheetParams } = useWithdrawalStatus();
  const { onGoToWithdrawHome } = useNavigateToWithdraw();
  const { press, isReading } = useReadFirst(canWithdraw, (isAllowed) =>
    isAllowed ? onGoToWithdrawHome() : showInfoSheet(infoSheetParams),
  );
  const withdraw = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.WALLET_WITHDRAW);
    press();
  };
  return <Button label={t("withdraw_from_product", { product })} loading={isReading} onPress={withdraw} />;
}
