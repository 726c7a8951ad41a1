import { AlertCircleIcon } from "../../design/icons/AlertCircleIcon";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { useTranslation } from "../../foundation/texts/texts";

const { red } = designSystem.colors;

export function ExpiredCardTag() {
  const { t } = useTranslation("common");
  return (
    <Row
      alignItems="center"
      gap="s4"
      paddingHorizontal="s6"
      paddingVertical="s4"
      borderRadius="r4"
      style={{ backgroundColor: withOpacity(red, 0.16) }}
    >
      <AlertCircleIcon color={red} />
      <Text color="red" fontSize={13}>
        {t("expired")}
      </Text>
    </Row>
  );
}
