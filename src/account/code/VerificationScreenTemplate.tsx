import { codeMask } from "../../design/inputs/masks";
import { TextInput } from "../../design/inputs/TextInput";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { useTranslation } from "../../foundation/texts/texts";
import { useAuthUserInfo } from "../../session/account/userInfo";
import { useUser } from "../../session/user/actions";
import { maskPhoneNumber } from "../credentialRules";
import { StepScreen } from "../StepScreen";
import type { SendByMethod } from "./useVerificationCode";
import { type OnVerified, useVerificationCode } from "./useVerificationCode";

type Props = {
  sendByMethod?: SendByMethod;
  /** Shown instead of the user's masked number. */
  phoneNumberToDisplay?: string;
  title?: string;
  screenTitle?: string;
  onVerified: OnVerified;
};

const codeStyle = {
  paddingTop: 0,
  paddingLeft: 0,
  paddingRight: 0,
  fontSize: 20,
  letterSpacing: 4,
  textAlign: "center",
} as const;

/** Asks for the code that is sent to the user when the screen opens. */
export function VerificationScreenTemplate({
  sendByMethod = "SMS",
  phoneNumberToDisplay,
  title,
  screenTitle,
  onVerified,
}: Props) {
  const { t } = useTranslation("account");
  const code = useVerificationCode(sendByMethod, onVerified);
  const { mobile_number } = useUser().profile;
  const { data: info } = useAuthUserInfo();
  const phoneNumber = phoneNumberToDisplay || maskPhoneNumber(info?.phone_number ?? mobile_number);
  return (
    <StepScreen
      screenTitle={screenTitle ?? t("enter_verification_code")}
      title={title ?? t("enter_verification_code")}
      subtitle={
        sendByMethod === "EMAIL"
          ? t("phone_verification_details_by_email")
          : `${t("phone_verification_details")}\n${phoneNumber}`
      }
      buttonLabel={t("verify_phone_number")}
      isLoading={code.isSubmitting}
      isReady={code.verificationCode.length === codeMask.length}
      onPress={code.handleVerificationCodeSubmit}
    >
      <TextInput
        label=""
        aria-label={t("verification_code")}
        value={code.verificationCode}
        mask={codeMask}
        onChangeText={(_, digits) => code.onInputChange(digits)}
        editable={!code.isSubmitting}
        autoFocus
        inputMode="numeric"
        keyboardAppearance="dark"
        autoComplete="one-time-code"
        autoCorrect={false}
        textInputStyle={codeStyle}
      />
      <Box role="alert" aria-live="polite">
        <Text variant="bodySmall" color="red" textAlign="center" marginTop="s8">
          {code.errorMessage || " " /* keeps the line's height */}
        </Text>
      </Box>
      <Box aria-live="polite">
        {code.isResent ? (
          <Text variant="bodySmall" textAlign="center" marginTop="s8">
            {t("code_resent")}
          </Text>
        ) : null}
      </Box>
      <Row justifyContent="center" gap="s4" marginTop="s16">
        <Text variant="bodySmall" color="gray2">
          {t("send_again_prelude")}
        </Text>
        <Touchable role="button" hitSlop={16} onPress={code.sendAgain}>
          <Text variant="bodySmall" fontWeight="700" textDecorationLine="underline">
            {t("send_again")}
          </Text>
        </Touchable>
      </Row>
    </StepScreen>
  );
}
