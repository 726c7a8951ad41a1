import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";

/** Why the number is asked for. */
export function SsnLearnMore() {
  const { t } = useTranslation("kyc");
  const { showInfoSheet } = useAlerts();
  const explain = () =>
    showInfoSheet({
      title: t("ssn_learn_more_title"),
      description: t("ssn_learn_more_description"),
      buttonLabel: t("bets:got_it"),
    });
  return (
    <Text variant="bodySmall" color="gray2">
      <Trans i18nKey="kyc:ssn_learn_more_url">
        {"SSNs are used to verify the identity of players for regulatory purposes. "}
        <Text variant="bodySmall" color="gray2" textDecorationLine="underline" role="button" onPress={explain}>
          <Text variant="bodySmall" color="gray2">
            Learn more
          </Text>
        </Text>
      </Trans>
    </Text>
  );
}
