import { TextInput } from "react-native";

export const findFocusedField = () => TextInput.State.currentlyFocusedInput();
