import { CheckMarkIcon } from "../../design/icons/CheckMarkIcon";
import { CloseThin } from "../../design/icons/CloseIcon";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";
import { passwordRules } from "../typed";

/** Shows which rules the typed password already meets. */
export function PasswordValidation({ password }: { password: string }) {
  const { t } = useTranslation("account");
  const rule = (name: keyof typeof passwordRules) => {
    const isMet = passwordRules[name](password);
    return (
      <Row role="checkbox" aria-checked={isMet} aria-disabled alignItems="center" gap="s4">
        {isMet ? <CheckMarkIcon /> : <CloseThin color={designSystem.colors.gray1} />}
        <Text variant="bodySmall">{t(name)}</Text>
      </Row>
    );
  };
  return (
    <Row gap="s16" marginTop="s16">
      <Box gap="s8">
        {rule("password_validation_one_letter")}
        {rule("password_validation_one_number")}
      </Box>
      <Box gap="s8">
        {rule("password_validation_one_special_character")}
        {rule("password_validation_eight_characters_minimum")}
      </Box>
    </Row>
  );
}
