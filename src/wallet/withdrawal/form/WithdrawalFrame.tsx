import type { PropsWithChildren } from "react";
import { MinHeightScreen } from "../../../design/screen/MinHeightScreen";
import { PadColumn } from "../../../design/screen/PadColumn";
import { LoadingScreen } from "../../../design/screen/Screen";
import { ScreenNavBar } from "../../../design/screen/ScreenNavBar";
import { toLocaleCurrency } from "../../../foundation/money/money";
import { useTranslation } from "../../../foundation/texts/texts";

type Props = PropsWithChildren<{ hasCloseIcon?: boolean; balance: number; isLoading?: boolean; hasKeys?: boolean }>;

/** The frame of the screens on which users prepare a withdrawal. Shows the balance. */
export function WithdrawalFrame({ hasCloseIcon = true, balance, isLoading = false, hasKeys, children }: Props) {
  const { t } = useTranslation("wallet");
  if (isLoading) return <LoadingScreen />;
  return (
    <MinHeightScreen edges={["top", "bottom"]}>
      <ScreenNavBar
        title={t("withdraw_funds")}
        subTitle={t("withdrawal_up_to", { balance: toLocaleCurrency(balance) })}
        closeIconMode={hasCloseIcon ? "close" : "back"}
      />
      <PadColumn hasKeys={hasKeys}>{children}</PadColumn>
    </MinHeightScreen>
  );
}
