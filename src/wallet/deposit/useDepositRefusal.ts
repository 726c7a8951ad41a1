import { useAlerts } from "../../design/sheets/useAlerts";
import { useTranslation } from "../../foundation/texts/texts";
import { leaveForAccountSuspendedModal } from "../../frame/suspendedAccount";
import type { DepositAccess } from "./depositAccess";

/** Tells users why nobody takes their money, and gives whether it had to. Who can still be verified isn't refused. */
export function useDepositRefusal() {
  const { showInfoSheet } = useAlerts();
  const { t } = useTranslation("wallet");
  return ({ is }: DepositAccess) => {
    if (is === "blocked") leaveForAccountSuspendedModal();
    if (is === "unavailable")
      showInfoSheet({
        title: t("deposits_unavailable"),
        description: t("unavailable_deposit"),
        buttonLabel: t("common:close"),
      });
    return is === "blocked" || is === "unavailable";
  };
}
