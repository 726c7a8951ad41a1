import { type ComponentRef, useRef } from "react";
import type { TextInput as PlainTextInput } from "react-native";
import { TextInput } from "../../design/inputs/TextInput";
import { Box } from "../../design/primitives/Box";
import { useTranslation } from "../../foundation/texts/texts";
import { KycStepContainer } from "../KycStepContainer";
import { useKycFieldsStore } from "../kycFields";
import { textInputKeyboardType } from "./typing";

export default function FirstLastNameStep() {
  const { t } = useTranslation("kyc");
  const { firstName, lastName } = useKycFieldsStore(({ values }) => values);
  const setFieldValue = useKycFieldsStore((store) => store.setFieldValue);
  const lastNameField = useRef<ComponentRef<typeof PlainTextInput>>(null);
  return (
    <KycStepContainer title={t("name_header")} subText={t("name_copy")} isNextDisabled={!firstName || !lastName}>
      <Box gap="s16">
        <TextInput
          label={t("first_name")}
          value={firstName}
          onChangeText={(name) => setFieldValue("firstName", name)}
          keyboardType={textInputKeyboardType}
          autoCorrect={false}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => lastNameField.current?.focus()}
        />
        <TextInput
          ref={lastNameField}
          label={t("last_name")}
          value={lastName}
          onChangeText={(name) => setFieldValue("lastName", name)}
          keyboardType={textInputKeyboardType}
          autoCorrect={false}
          returnKeyType="done"
        />
      </Box>
    </KycStepContainer>
  );
}
