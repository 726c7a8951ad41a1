import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { useTranslation } from "../../../foundation/texts/texts";

type Props = { onPress: () => void; testID?: string };

export function ViewMoreButton({ onPress, testID }: Props) {
  const { t } = useTranslation();
  return (
    <Box marginTop="s16" alignItems="center">
      <Button size="s" label={t("view_more")} onPress={onPress} testID={testID} />
    </Box>
  );
}
