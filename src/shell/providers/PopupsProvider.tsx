import { createContext, type PropsWithChildren, useContext, useMemo, useState } from "react";

type Popups = {
  openPopUp: (id: string) => void;
  closePopUp: (id: string) => void;
  isPopUpOpen: (id: string) => boolean;
  closeAllPopUps: () => void;
  closeLastPopUp: () => void;
};

const nothing = () => {};

const PopupsContext = createContext<Popups>({
  openPopUp: nothing,
  closePopUp: nothing,
  isPopUpOpen: () => false,
  closeAllPopUps: nothing,
  closeLastPopUp: nothing,
});

/** Which popups are open, in the order of their opening. Outside the provider none is. */
export const usePopup = () => useContext(PopupsContext);

export function PopupsProvider({ children }: PropsWithChildren) {
  const [open, setOpen] = useState<readonly string[]>([]);
  const popups = useMemo<Popups>(
    () => ({
      openPopUp: (id) => setOpen((ids) => (ids.includes(id) ? ids : [...ids, id])),
      closePopUp: (id) => setOpen((ids) => ids.filter((each) => each !== id)),
      isPopUpOpen: (id) => open.includes(id),
      closeAllPopUps: () => setOpen([]),
      closeLastPopUp: () => setOpen((ids) => ids.slice(0, -1)),
    }),
    [open],
  );
  return <PopupsContext value={popups}>{children}</PopupsContext>;
}
