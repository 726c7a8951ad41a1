import { StyleSheet } from "react-native";
import { RadioItem } from "../../design/inputs/RadioItem";
import { Box, TouchableBox } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import type { Product } from "../../foundation/product";
import { useTranslation } from "../../foundation/texts/texts";

type Props = { product: Exclude<Product, "none">; selected: boolean; onPress: () => void };

export function GameOption({ product, selected, onPress }: Props) {
  const { t } = useTranslation("product_switch");
  return (
    <TouchableBox
      role="radio"
      aria-checked={selected}
      onPress={onPress}
      flexDirection="row"
      alignItems="center"
      gap="s16"
      padding="s16"
      borderRadius="r16"
      borderColor={selected ? "white" : "gray5"}
      style={styles.card}
    >
      <Box flex={1} gap="s4">
        <Text variant="titleLarge">{t(`${product}.title`)}</Text>
        <Text variant="bodyMedium" color="gray2">
          {t(`${product}.description`)}
        </Text>
      </Box>
      <RadioItem selected={selected} />
    </TouchableBox>
  );
}

const styles = StyleSheet.create({ card: { borderWidth: 2 } });
