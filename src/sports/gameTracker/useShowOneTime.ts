import { useCallback, useEffect, useRef, useState } from "react";
import { read, save } from "../../foundation/storage/storage";

/** For what a user sees once on a device: whether to show it, and how to say that it was seen. */
export function useShowOneTime(storageKey: string) {
  const [show, setShow] = useState(false);
  const isHandled = useRef(false);

  useEffect(() => {
    let isAsked = true;
    void read(storageKey).then((isSeen) => {
      if (isAsked) setShow(isSeen === null || isSeen === false);
    });
    return () => {
      isAsked = false;
    };
  }, [storageKey]);

  const handleInteraction = useCallback(async () => {
    if (isHandled.current) return;
    await save(storageKey, true);
    isHandled.current = true;
    setShow(false);
  }, [storageKey]);

  return { show, handleInteraction };
}
