import { isIos } from "../../device/platform/platform";

/** A plain keyboard, which suggests nothing and learns nothing. */
export const textInputKeyboardType = isIos ? "ascii-capable" : "visible-password";

/** Addresses hold only these characters. */
export const validateKeyboardInput = (text: string) => /^[a-z\d\s.,]*$/i.test(text);
