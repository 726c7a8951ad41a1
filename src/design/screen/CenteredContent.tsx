import type { PropsWithChildren } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { common } from "../tokens/common";
import { keyboardScrollProps } from "./keyboardScrollProps";

/**
 * Centres content in the space above a screen's buttons. In a short window the content scrolls and the buttons stay.
 */
export const CenteredContent = ({ children }: PropsWithChildren) => (
  <ScrollView {...keyboardScrollProps} style={common.flex} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({ content: { flexGrow: 1, alignItems: "center", justifyContent: "center" } });
