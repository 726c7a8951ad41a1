import { StyleSheet, View } from "react-native";
import { useRememberedOpen } from "../design/disclosure/rowMemory";
import { Box } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";
import { copyText } from "../device/clipboard/clipboard";
import { type LogLevel, type LogRecord, logger } from "../foundation/logging/logger";

const backgrounds: Record<LogLevel, string> = { info: "#BBB", warn: "#C60", error: "#D44" };

/** Texts up to this length fit into ten lines on the smallest phone. */
const MAX_COLLAPSED_LENGTH = 300;

export function TextCollapsable({ text }: { text: string }) {
  const [isOpen, setIsOpen] = useRememberedOpen("details");
  const isCollapsed = !isOpen && text.length > MAX_COLLAPSED_LENGTH;
  const copy = () =>
    copyText(text).catch((error) => logger.warn("[Developer]", "A log entry couldn't be copied", error));
  return (
    <Box padding="s8">
      <Text variant="bodySmall" numberOfLines={isCollapsed ? 10 : undefined} onPress={() => void copy()}>
        {text}
      </Text>
      {isCollapsed ? (
        <Text role="button" variant="bodySmall" fontWeight="700" textAlign="right" onPress={() => setIsOpen(true)}>
          EXPAND
        </Text>
      ) : null}
    </Box>
  );
}

export const LogRow = ({ type, msg, timestamp, details }: LogRecord) => (
  <View>
    <View style={[styles.heading, { backgroundColor: backgrounds[type] }]}>
      <Text variant="bodySmall" style={[styles.black, styles.message]}>
        {msg.toUpperCase()}
      </Text>
      <Text variant="bodySmaller" style={styles.black}>
        [{timestamp}]
      </Text>
    </View>
    {details ? <TextCollapsable text={details} /> : null}
  </View>
);

const styles = StyleSheet.create({
  heading: { flexDirection: "row", gap: 8, marginTop: 2, padding: 8 },
  message: { flex: 1 },
  black: { color: "#000" },
});
