import { type ComponentRef, useRef } from "react";
import type { TextInput as PlainTextInput } from "react-native";
import { TextInput } from "../../design/inputs/TextInput";
import { Box } from "../../design/primitives/Box";
import { useTranslation } from "../../foundation/texts/texts";
import { textInputKeyboardType, useSubmitStep } from "../KycStepContainer";
import type { KycFields } from "../kycFields";

type Names = Pick<KycFields, "firstName" | "lastName">;

type Props = {
  values: Names;
  setFieldValue: (name: keyof Names, value: string) => void;
};

export function NameInputs({ values, setFieldValue }: Props) {
  const { t } = useTranslation("kyc");
  const lastNameField = useRef<ComponentRef<typeof PlainTextInput>>(null);
  const keyboardProps = { keyboardType: textInputKeyboardType, autoCorrect: false } as const;
  return (
    <Box gap="s16">
      <TextInput
        {...keyboardProps}
        label={t("first_name")}
        autoComplete="given-name"
        value={values.firstName}
        onChangeText={(name) => setFieldValue("firstName", name)}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => lastNameField.current?.focus()}
      />
      <TextInput
        {...keyboardProps}
        ref={lastNameField}
        label={t("last_name")}
        autoComplete="family-name"
        value={values.lastName}
        onChangeText={(name) => setFieldValue("lastName", name)}
        returnKeyType="done"
        onSubmitEditing={useSubmitStep()}
      />
    </Box>
  );
}
