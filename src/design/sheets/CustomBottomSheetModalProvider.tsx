import { type PropsWithChildren, useEffect } from "react";
import { registrations } from "../../foundation/registrations";
import { SheetHost } from "./SheetHost";
import { useModals } from "./useModals";

/** A host of sheets that also closes those of the host around it once the session has expired. */
export function CustomBottomSheetModalProvider({ children }: PropsWithChildren) {
  const { dismissHost } = useModals();
  useEffect(
    () =>
      registrations.user.subscribe(() => {
        if (registrations.sessionHasExpired()) dismissHost();
      }),
    [dismissHost],
  );
  return <SheetHost>{children}</SheetHost>;
}
