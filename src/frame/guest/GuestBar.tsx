import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { Row } from "../../design/primitives/Box";

/** Stands at the bottom of a screen that guests may see. */
export const GuestBar = ({ children }: PropsWithChildren) => (
  <Row padding="s16" gap="s12" backgroundColor="gray8" borderTopColor="gray5" style={styles.bar}>
    {children}
  </Row>
);

const styles = StyleSheet.create({ bar: { borderTopWidth: StyleSheet.hairlineWidth } });
