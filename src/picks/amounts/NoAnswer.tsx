import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";

/** Stands in a low place where the service hasn't judged what is chosen. */
export function NoAnswer({ retry }: { retry: () => void }) {
  const { t } = useTranslation("common");
  return (
    <Row alignItems="center" gap="s16">
      <Text role="alert" variant="titleSmall" flex={1}>
        {t("simple_error_message")}
      </Text>
      <Button hierarchy="primary" shape="pill" label={t("try_again")} onPress={retry} />
    </Row>
  );
}
