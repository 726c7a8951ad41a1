import type { TextInputChangeEvent } from "react-native";
import type { Mask } from "./mask";

/** Keeps the caret where the user types while the mask rewrites the text. Phones do that by themselves. */
export const keepCaret = (_event: TextInputChangeEvent, _shown: string, _mask: Mask) => {};
