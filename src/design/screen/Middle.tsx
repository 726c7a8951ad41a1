import type { PropsWithChildren } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { common } from "../tokens/common";
import { keysScroll } from "./keysScroll";

/** Content in the middle of the room that the buttons below it leave. In a low window it scrolls, and they stay. */
export const Middle = ({ children }: PropsWithChildren) => (
  <ScrollView {...keysScroll} style={common.flex} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({ content: { flexGrow: 1, alignItems: "center", justifyContent: "center" } });
