import { type ComponentRef, type Ref, useCallback } from "react";
import type { View } from "react-native";

/**
 * Makes screen readers announce a sheet: moves the focus into it, and names it by its label, its heading or else its first words. The
 * name follows changes of the content.
 */
export const useSheetAnnouncement = (label?: string): Ref<ComponentRef<typeof View>> =>
  useCallback(
    (view: ComponentRef<typeof View> | null) => {
      if (!(view instanceof HTMLElement)) return;
      const updateName = () => {
        const heading = view.querySelector("[role=heading]")?.textContent;
        const words = document.createNodeIterator(view, NodeFilter.SHOW_TEXT).nextNode()?.textContent;
        view.setAttribute("aria-label", label || heading || words || "");
      };
      updateName();
      view.tabIndex = -1;
      view.style.outline = "none";
      if (!view.contains(document.activeElement)) view.focus({ preventScroll: true });
      const observer = new MutationObserver(updateName);
      observer.observe(view, { childList: true, characterData: true, subtree: true });
      return () => observer.disconnect();
    },
    [label],
  );
