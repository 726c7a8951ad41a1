// The only part of "react-native" that the stack navigator imports through its index.
export { InteractionManager } from "react-native";
