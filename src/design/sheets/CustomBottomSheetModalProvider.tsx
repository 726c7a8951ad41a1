import { type PropsWithChildren, useEffect } from "react";
import { currentUser } from "../../foundation/user";
import { SheetHost } from "./SheetHost";
import { useModals } from "./useModals";

/** A host of sheets that also closes those of the host around it once the session has expired. */
export function CustomBottomSheetModalProvider({ children }: PropsWithChildren) {
  const { dismissHost } = useModals();
  useEffect(
    () =>
      currentUser.subscribe(() => {
        if (currentUser.sessionHasExpired()) dismissHost();
      }),
    [dismissHost],
  );
  return <SheetHost>{children}</SheetHost>;
}
