import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { SmallChevronRightIcon } from "../../design/icons/SmallChevronRightIcon";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";

type Props = { label: string; value: string };

/** A row with something that is known of the user, and what can be done with it. */
export const PersonalInfo = ({ label, value, children }: Props & { children: ReactNode }) => (
  <View style={styles.row}>
    <View style={styles.text}>
      <Text variant="labelLarge" color="gray2">
        {label}
      </Text>
      <Text variant="bodyMedium">{value}</Text>
    </View>
    {children}
  </View>
);

export const EditablePersonalInfo = ({ onPress, ...info }: Props & { onPress: () => void }) => (
  <Touchable role="button" onPress={onPress}>
    <PersonalInfo {...info}>
      <SmallChevronRightIcon />
    </PersonalInfo>
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: designSystem.colors.gray5,
  },
  text: { flex: 1, gap: 4 },
});
