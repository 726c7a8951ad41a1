// What the stack navigator uses of "react-native" as a whole.
export { InteractionManager } from "react-native";
