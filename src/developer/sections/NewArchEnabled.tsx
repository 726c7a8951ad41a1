/*
 * Tells which React Native renderer runs, by whether the global that Fabric needs is there.
 */
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";

export const NewArchEnabled = () => (
  <Row justifyContent="space-between" paddingVertical="s16">
    <Text>UI Manager</Text>
    <Text>{"nativeFabricUIManager" in globalThis ? "Fabric" : "Paper"}</Text>
  </Row>
);
