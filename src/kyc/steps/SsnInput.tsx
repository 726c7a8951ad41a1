import { fullSsnMask, ssnMask } from "../../design/inputs/masks";
import { TextInput } from "../../design/inputs/TextInput";
import { Text } from "../../design/primitives/Text";
import { useAlerts } from "../../design/sheets/useAlerts";
import { Trans } from "../../foundation/texts/Trans";
import { useTranslation } from "../../foundation/texts/texts";
import { useSubmitStep } from "../KycStepContainer";

type Props = {
  value: string;
  setFieldValue: (name: "ssn", digits: string) => void;
  shouldBeFullSsn?: boolean;
};

export function SsnInput({ value, setFieldValue, shouldBeFullSsn = true }: Props) {
  const { t } = useTranslation("kyc");
  return (
    <TextInput
      label={t(shouldBeFullSsn ? "ssn_full" : "ssn_header")}
      mask={shouldBeFullSsn ? fullSsnMask : ssnMask}
      value={value}
      onChangeText={(_shown, digits) => setFieldValue("ssn", digits)}
      onSubmitEditing={useSubmitStep()}
      inputMode="numeric"
      keyboardAppearance="dark"
      // Keyboards and browsers must not remember it.
      autoComplete="off"
      autoCorrect={false}
    />
  );
}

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
      {/* The texts come from the key. The children only style its tags by their position: <1><0>Learn more</0></1>. */}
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
