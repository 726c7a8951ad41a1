import { useEffect, useEffectEvent } from "react";
import { links } from "../../device/links/links";
import { isSocialShareLink } from "./isSocialShareLink";
import { useLinkingStore } from "./linkingStore";
import { type LinkSource, openWaitingLinks } from "./parts/waitingLinks";

type Handlers = {
  source?: LinkSource;
  /** Takes a shared entry's or a campaign's link that came before this screen. Other links open their route. */
  onInitialLink?: (link: string) => void;
  /** Takes every link that arrives while the screen is mounted. */
  onNewLink?: (link: string) => void;
};

/** Hands links to the screen: those that have waited for it, once a source, and those that arrive. */
export function useLinking({ source = "default", onInitialLink, onNewLink }: Handlers = {}) {
  const initialLink = useLinkingStore((state) => state.initialLink);
  const link = useLinkingStore((state) => state.link);
  const pendingLink = useLinkingStore((state) => state.pendingLink);

  const takeInitial = useEffectEvent((waited: string) => onInitialLink?.(waited));
  const takeNew = useEffectEvent((arrived: string) => {
    // The container has just kept it for this source, which need not hear of it twice.
    if (source === "fantasy-entry-import" && isSocialShareLink(arrived)) useLinkingStore.getState().setPendingLink();
    onNewLink?.(arrived);
    useLinkingStore.getState().setLink(arrived);
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: what is kept from now on is opened at once
  useEffect(() => {
    let isMounted = true;
    void openWaitingLinks(
      source,
      (waited) => takeInitial(waited),
      () => isMounted,
    );
    return () => {
      isMounted = false;
    };
  }, [source, pendingLink]);

  useEffect(() => links.onLink((arrived) => arrived && takeNew(arrived)), []);

  return { initialLink, link };
}
