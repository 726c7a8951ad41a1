import { useRoute } from "@react-navigation/native";
import {
  createContext,
  type PropsWithChildren,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from "react";
import { isWeb } from "../../device/platform/platform";
import { currentUser } from "../../foundation/user";

type Texts = Map<string, string>;

/** The texts that one user has typed on closed screens, by the keys of their routes. */
let closed: { user?: string; screens: Map<string, Texts> } = { screens: new Map() };

function closedScreens() {
  const { sub: user } = currentUser.getState().profile;
  if (user !== closed.user) closed = { user, screens: new Map() };
  return closed.screens;
}

function openScreen(key: string) {
  // The screen keeps this user's map: another user may have signed in by the time it closes.
  const screens = closedScreens();
  /** Names that several fields share. Their texts can't be told apart later, so they aren't kept. */
  const shared = new Set<string>();
  return { screens, previous: new Map(screens.get(key)), current: new Map<string, string>(), names: new Set(), shared };
}

const ScreenTexts = createContext<ReturnType<typeof openScreen> | undefined>(undefined);

function ScreenInBrowser({ children }: PropsWithChildren) {
  const { key } = useRoute();
  const [screen] = useState(() => openScreen(key));
  // A layout effect, because its cleanup runs before the fields' own effects remove their texts.
  useLayoutEffect(
    () => () => {
      const kept = [...screen.current].filter(([name]) => !screen.shared.has(name));
      screen.screens.set(key, new Map(kept));
    },
    [key, screen],
  );
  return <ScreenTexts value={screen}>{children}</ScreenTexts>;
}

/** Wraps a screen. When the browser's back or forward button reopens it, the texts typed there return. */
export const FormRestoration = isWeb ? ScreenInBrowser : ({ children }: PropsWithChildren) => children;

/** Types the text that the field had when its screen was closed. A field without a name isn't restored. */
export function useRestoredText(name: string | undefined, text: string, type: (text: string) => void) {
  const screen = use(ScreenTexts);
  const typeAgain = useEffectEvent((previous: string) => previous !== text && type(previous));
  useEffect(() => {
    if (!screen || !name) return;
    if (screen.names.has(name)) screen.shared.add(name);
    screen.names.add(name);
    const previous = screen.previous.get(name);
    screen.previous.delete(name);
    if (previous) typeAgain(previous);
    return () => {
      screen.names.delete(name);
      screen.current.delete(name);
    };
  }, [screen, name]);
  const [untouched] = useState(text);
  useEffect(() => {
    if (!screen || !name) return;
    if (text === untouched) screen.current.delete(name);
    else screen.current.set(name, text);
  }, [screen, name, text, untouched]);
}
