/*
 * Draws one log record as a coloured heading, with the message in capitals beside its timestamp,
 * and puts the details below it only when there are some.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "../../design/primitives/Text";
import type { LogLevel, LogRecord } from "../../foundation/logging/logger";
import { TextCollapsable } from "./TextCollapsable";

/**
 * Typed by LogLevel, so a new level doesn't compile until it has a colour here.
 */
const backgrounds: Record<LogLevel, string> = { info: "#BBB", warn: "#C60", error: "#D44" };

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
