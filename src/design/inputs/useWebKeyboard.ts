import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";
import { isWeb } from "../../device/platform/platform";

type NumberKeys = {
  onNumberPress: (digit: number) => void;
  onDecimalPress: (sign: string) => void;
  onBackspacePress: () => void;
};

// A field without an input mode only shows what a pad types.
const takesKeys = (element: Element | null) =>
  Boolean(element?.matches("input:not([inputmode=none]), textarea, select, [contenteditable]"));

const countOpenSheets = () => document.querySelectorAll("[role=dialog], [role=alertdialog]").length;

/**
 * Lets a browser's keyboard press the keys of a number pad while it is edited, its screen is focused and no text field
 * is.
 */
export function useWebKeyboard({ onNumberPress, onDecimalPress, onBackspacePress }: NumberKeys, isEditing = true) {
  const isFocused = useIsFocused();
  const press = useEffectEvent((key: string) => {
    if (/^\d$/.test(key)) onNumberPress(Number(key));
    else if (key === ".") onDecimalPress(".");
    else if (key === "Backspace") onBackspacePress();
  });
  // The pad may be in a sheet itself. One that opens later covers it: no key may change an amount that is being confirmed.
  const sheetsAround = useRef<number>(undefined);
  useEffect(() => {
    if (!isWeb || !isFocused || !isEditing) return;
    sheetsAround.current ??= countOpenSheets();
    const around = sheetsAround.current;
    const listen = ({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
      // With one of these held the key is a command to the browser.
      if (ctrlKey || metaKey || altKey) return;
      if (!takesKeys(document.activeElement) && countOpenSheets() <= around) press(key);
    };
    // Fields keep their keys from whatever hears of them later.
    window.addEventListener("keydown", listen, true);
    return () => window.removeEventListener("keydown", listen, true);
  }, [isFocused, isEditing]);
}
