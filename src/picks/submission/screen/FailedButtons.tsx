import { useNavigation } from "@react-navigation/native";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { useTranslation } from "../../../foundation/texts/texts";

export function FailedButtons({ onTryAgain }: { onTryAgain: () => void }) {
  const { t } = useTranslation("common");
  const { goBack } = useNavigation();
  return (
    <Box gap="s8">
      <Button size="l" hierarchy="primary" label={t("try_again")} onPress={onTryAgain} />
      <Button size="l" variant="light" label={t("dismiss")} onPress={goBack} />
    </Box>
  );
}
