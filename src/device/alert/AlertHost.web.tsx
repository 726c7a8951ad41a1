import { useEffect, useEffectEvent } from "react";
import { Modal, Pressable, StyleSheet, Text, View } from "react-native";
import { backButton } from "../backButton/backButton";
import { highContrastOutline } from "../platform/highContrastOutline";
import { type Alert, answerAlert, useFirstAlert } from "./parts/queue";
import type { AlertButton } from "./types";

const colorByStyle: Record<NonNullable<AlertButton["style"]>, string> = {
  default: "#1d63d8",
  cancel: "#4a5565",
  destructive: "#c4232b",
};

export function AlertHost() {
  const alert = useFirstAlert();
  return alert ? <ShownAlert alert={alert} /> : null;
}

function ShownAlert({ alert }: { alert: Alert }) {
  const { title, message, buttons } = alert;
  // The back button presses "cancel", or the only button. With several others, the user has to choose.
  const cancel = buttons.find(({ style }) => style === "cancel") ?? (buttons.length === 1 ? buttons[0] : undefined);
  const dismiss = () => cancel && answerAlert(alert, cancel);
  const goBack = useEffectEvent(dismiss);
  useEffect(() => backButton.onPress(() => goBack()), []);
  return (
    <Modal transparent visible animationType="fade" onRequestClose={dismiss}>
      <View style={styles.backdrop}>
        <View role="alertdialog" aria-modal aria-label={title} style={styles.dialog}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {message ? <Text style={styles.message}>{message}</Text> : null}
          <View style={styles.buttons}>
            {buttons.map((button) => (
              <Pressable
                key={button.text}
                role="button"
                onPress={() => answerAlert(alert, button)}
                style={({ pressed }) => [styles.button, pressed && styles.pressed]}
              >
                <Text style={[styles.label, { color: colorByStyle[button.style ?? "default"] }]}>
                  {button.text ?? "OK"}
                </Text>
              </Pressable>
            ))}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: "center", justifyContent: "center", padding: 24, backgroundColor: "#0009" },
  dialog: {
    ...highContrastOutline,
    width: "100%",
    maxWidth: 340,
    padding: 24,
    paddingBottom: 12,
    borderRadius: 16,
    backgroundColor: "#fff",
  },
  title: { color: "#141a22", fontSize: 18, fontWeight: "700" },
  message: { marginTop: 8, color: "#4a5565", fontSize: 15, lineHeight: 21 },
  buttons: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", marginTop: 16, marginRight: -12 },
  button: { minHeight: 44, justifyContent: "center", paddingHorizontal: 12, borderRadius: 8 },
  pressed: { backgroundColor: "#0001" },
  label: { fontSize: 15, fontWeight: "600" },
});
