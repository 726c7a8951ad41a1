import { fullSsnMask, ssnMask } from "../../design/inputs/masks";
import { TextInput } from "../../design/inputs/TextInput";
import { useTranslation } from "../../foundation/texts/texts";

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
      inputMode="numeric"
      keyboardAppearance="dark"
      // No keyboard or browser shall remember it.
      autoComplete="off"
      autoCorrect={false}
    />
  );
}
