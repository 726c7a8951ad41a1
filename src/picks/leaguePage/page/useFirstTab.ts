import { useEffect, useState } from "react";
import { read, save } from "../../../foundation/storage/storage";
import { TABS_NAMES, type TabName } from "./sections";

const STORED_TAB = "PickemTabName";

/** Keeps the last tab for the next league, too. */
export const keepTab = (name: TabName) => void save(STORED_TAB, name);

/** The tab that the page opens on: the last one that was shown, whatever the league. Undefined until it is known. */
export function useFirstTab() {
  const [name, setName] = useState<TabName>();
  useEffect(() => {
    void read<TabName>(STORED_TAB).then((stored) => setName(stored || TABS_NAMES[0]));
  }, []);
  return name;
}
