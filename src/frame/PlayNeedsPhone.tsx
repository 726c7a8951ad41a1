import { Box } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { useTranslation } from "../foundation/texts/texts";
import { openStore } from "./openStore";

/** Stands in place of the button that places, where the device can't prove its place, and leads to the app. */
export function PlayNeedsPhone() {
  const { t } = useTranslation("common");
  return (
    <Box padding="s16" gap="s12">
      <Text variant="bodySmall" color="gray2" textAlign="center">
        {t("play_needs_phone")}
      </Text>
      <Button size="l" hierarchy="primary" label={t("get_app")} onPress={openStore} />
    </Box>
  );
}
