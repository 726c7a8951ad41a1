import { type HostInstance, TextInput } from "react-native";

/** The kit's browser half gives the field itself under the other name. */
export const findFocusedField = () => TextInput.State.currentlyFocusedField() as HostInstance | undefined | null;
