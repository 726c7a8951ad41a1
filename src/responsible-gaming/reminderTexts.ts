import { t } from "../foundation/texts/texts";

/** A file of its own, because the first screen needs no other texts of the account. */
export const getReminderTexts = (minutesBetweenChecks: number) => ({
  title: t("account:reality_check"),
  description: t("account:reality_check_desc", { reality_check_interval: minutesBetweenChecks }),
});
