import { useCallback, useEffect, useLayoutEffect, useRef } from "react";
import { backButton } from "../../device/backButton/backButton";
import { useModals } from "./useModals";

/**
 * Gives Android's back button to a sheet while it is open: a press closes the host's top sheet, or does nothing if the
 * sheet is not dismissible. The sheet tells each change of its position index.
 */
export function useAndroidBackButtonToCloseModal(dismissible: boolean) {
  const { dismiss } = useModals();
  const isDismissible = useRef(dismissible);
  const stopListening = useRef<() => void>(undefined);

  useLayoutEffect(() => {
    isDismissible.current = dismissible;
  });
  const handleSheetPositionChange = useCallback(
    (index: number) => {
      if (index >= 0) {
        stopListening.current ??= backButton.onPress(() => {
          if (isDismissible.current) dismiss();
          return true;
        });
      } else {
        stopListening.current?.();
        stopListening.current = undefined;
      }
    },
    [dismiss],
  );
  useEffect(() => () => handleSheetPositionChange(-1), [handleSheetPositionChange]);
  return { handleSheetPositionChange };
}
