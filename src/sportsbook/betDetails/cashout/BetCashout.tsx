import { AlertIcon } from "../../../design/primitives/AlertIcon";
import { useAlerts } from "../../../design/sheets/useAlerts";
import { useFetchOnResume } from "../../../foundation/effects/resumeEffects";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../../foundation/texts/texts";
import { ActionTray } from "../../slipCards/ActionTray";
import { useCashout } from "./useCashout";
import { useCashoutAmountQuery } from "./useCashoutAmountQuery";

/** A toast above the tray. */
const ABOVE_TRAY = 154;

type Props = { betId: string; title: string };

function CashoutTray({ betId, title }: Props) {
  const { t } = useTranslation("bets");
  const { showInfoSheet, showToast } = useAlerts();
  const { amount, isLoading, refetch } = useCashoutAmountQuery(betId);
  const showCashoutConfirmation = useCashout(betId, title);
  useFetchOnResume(refetch);

  async function cashoutPriceRefresh() {
    const { isError } = await refetch();
    if (isError)
      showInfoSheet({
        icon: <AlertIcon />,
        title: t("cashout_price_refresh_failed"),
        description: t("cashout_price_refresh_failed_description"),
        buttonLabel: t("common:retry"),
        handlePress: cashoutPriceRefresh,
        secondaryLabel: t("common:close"),
      });
    else showToast({ message: t("cashout_price_refresh_confirmed"), toastType: "success", positionY: ABOVE_TRAY });
  }
  return (
    <ActionTray
      buttonLabel={t("amount_cashout", { amount: toLocaleCurrency(amount) })}
      loading={isLoading}
      disabled={!amount}
      handlePress={() => showCashoutConfirmation(amount)}
      secondaryLabel={t("refresh_latest_cashout_price")}
      handleSecondaryPress={cashoutPriceRefresh}
    />
  );
}

/** Offers to end a bet early, while that is possible. */
export const BetCashout = ({ canCashout, ...bet }: Props & { canCashout: boolean }) =>
  canCashout ? <CashoutTray {...bet} /> : null;
