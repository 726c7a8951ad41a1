import { StyleSheet } from "react-native";
import { Badge } from "../../design/primitives/Badge";
import { designSystem } from "../../design/tokens/designSystem";

/** The round of a tournament. */
export const RoundBadge = ({ label }: { label: string }) => <Badge label={label} style={styles.badge} />;

const styles = StyleSheet.create({
  badge: { alignSelf: "center", backgroundColor: designSystem.colors.darkBlue },
});
