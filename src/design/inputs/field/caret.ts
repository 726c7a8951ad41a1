import type { TextInputChangeEvent } from "react-native";
import type { Mask } from "../masks";

/** Phones keep the caret in place themselves while the mask rewrites the text. */
export const keepCaret = (_event: TextInputChangeEvent, _shown: string, _mask: Mask) => {};
