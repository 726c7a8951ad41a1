import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { northAmericanPhoneMask } from "../../design/inputs/masks";
import { TextInput } from "../../design/inputs/TextInput";
import { useTranslation } from "../../foundation/texts/texts";
import { waitForFocus } from "../../frame/navigation/waitForFocus";
import { useBlockingAction } from "../../frame/pressActions";
import { StepScreen } from "../StepScreen";
import { registerPhoneNumber, usePhoneNumberError } from "./changeContact";

/** Asks for the new number. It is used only after a code was sent to it and entered. */
export default function PhoneNumberEdit() {
  const { t } = useTranslation("account");
  const navigation = useNavigation();
  const showError = usePhoneNumberError();
  const [phoneNumber, setPhoneNumber] = useState("");
  const isReady = phoneNumber.length === 10;
  const { isRunning, run } = useBlockingAction(async () => {
    const isRegistered = await registerPhoneNumber(phoneNumber);
    await waitForFocus(navigation); // a link may have opened another screen during the request
    if (isRegistered) navigation.navigate("PhoneNumberEditUpdatedVerification", { phoneNumber });
    else showError();
  });
  return (
    <StepScreen
      screenTitle={t("edit_phone_number")}
      title={t("edit_phone_number_enter_new_phone_number")}
      subtitle={t("edit_phone_number_enter_new_phone_number_subtext")}
      buttonLabel={t("send_code")}
      isLoading={isRunning}
      isReady={isReady}
      onPress={run}
    >
      <TextInput
        label={t("phone_number")}
        mask={northAmericanPhoneMask}
        value={phoneNumber}
        onChangeText={(_, digits) => setPhoneNumber(digits)}
        editable={!isRunning}
        autoFocus
        inputMode="numeric"
        autoComplete="tel-national"
        keyboardAppearance="dark"
        onSubmitEditing={() => isReady && run()}
      />
    </StepScreen>
  );
}
