import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { Keyboard } from "react-native";
import { TextInput } from "../../design/inputs/TextInput";
import { useAlerts } from "../../design/sheets/useAlerts";
import { useTranslation } from "../../foundation/texts/texts";
import { isValidEmail } from "../credentialRules";
import { StepScreen } from "../StepScreen";

/** Asks for the new address. It is changed on the next screen, once the user has entered a code. */
export default function EmailUpdate() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const { showInfoSheet } = useAlerts();
  const [newEmail, setNewEmail] = useState("");
  const isReady = isValidEmail(newEmail);

  const confirmSendingCode = () => {
    Keyboard.dismiss();
    showInfoSheet({
      title: t("editing_your_email"),
      description: t("editing_your_email_details", { sendByMethod: "SMS" }),
      buttonLabel: t("send_code"),
      handlePress: () => navigation.navigate("EmailUpdateConfirm", { newEmail }),
      showCancel: true,
    });
  };
  return (
    <StepScreen
      screenTitle={t("edit_email_address")}
      title={t("edit_email_address")}
      subtitle={t("your_email_change_will_be_reflected_immediately")}
      buttonLabel={t("confirm_change")}
      isReady={isReady}
      onPress={confirmSendingCode}
    >
      <TextInput
        label={t("new_email")}
        value={newEmail}
        onChangeText={setNewEmail}
        autoFocus
        inputMode="email"
        keyboardAppearance="dark"
        autoCapitalize="none"
        autoComplete="email"
        autoCorrect={false}
        returnKeyType="done"
        onSubmitEditing={() => isReady && confirmSendingCode()}
      />
    </StepScreen>
  );
}
