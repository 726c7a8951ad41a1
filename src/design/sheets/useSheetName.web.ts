import { type ComponentRef, type Ref, useCallback } from "react";
import type { View } from "react-native";

/** In a browser a sheet without a label is called by its heading, or else by its first words, whenever they come. */
export const useSheetName = (label?: string): Ref<ComponentRef<typeof View>> =>
  useCallback(
    (view: ComponentRef<typeof View> | null) => {
      if (!(view instanceof HTMLElement)) return;
      const name = () => {
        const heading = view.querySelector("[role=heading]")?.textContent;
        const words = document.createNodeIterator(view, NodeFilter.SHOW_TEXT).nextNode()?.textContent;
        view.setAttribute("aria-label", label || heading || words || "");
      };
      name();
      // Whoever hears the page learns of the sheet by this, and goes on with the keyboard inside it.
      view.tabIndex = -1;
      view.style.outline = "none";
      if (!view.contains(document.activeElement)) view.focus({ preventScroll: true });
      const content = new MutationObserver(name);
      content.observe(view, { childList: true, characterData: true, subtree: true });
      return () => content.disconnect();
    },
    [label],
  );
