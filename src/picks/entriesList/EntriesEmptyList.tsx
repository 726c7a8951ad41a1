import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import type { Section } from "./entriesTabs";

type Props = { currentSection: Section; navigateHome: () => void };

export function EntriesEmptyList({ currentSection, navigateHome }: Props) {
  const { t } = useTranslation("pickem_entries");
  const section = currentSection.label.toLowerCase();
  return (
    <Box alignItems="center" gap="s16" paddingHorizontal="s24" style={{ paddingTop: 180 }}>
      <Text variant="titleLarge" textAlign="center">
        {t("empty_list_title", { section })}
      </Text>
      <Text variant="bodyMedium" color="gray2" textAlign="center">
        {t("empty_list_details", { section })}
      </Text>
      <Button shape="pill" label="Browse players" onPress={navigateHome} />
    </Box>
  );
}
