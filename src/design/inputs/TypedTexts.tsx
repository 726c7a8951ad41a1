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

/** What one user has typed on screens that are closed, by the keys of their routes. */
let closed: { user?: string; screens: Map<string, Texts> } = { screens: new Map() };

function closedScreens() {
  const { sub: user } = currentUser.getState().profile;
  if (user !== closed.user) closed = { user, screens: new Map() };
  return closed.screens;
}

function openScreen(key: string) {
  // By the time that it closes, somebody else may be here.
  const screens = closedScreens();
  /** What a name stands for that several fields have, nobody can tell later. */
  const shared = new Set<string>();
  return { screens, former: new Map(screens.get(key)), current: new Map<string, string>(), names: new Set(), shared };
}

const ScreenTexts = createContext<ReturnType<typeof openScreen> | undefined>(undefined);

function ScreenInBrowser({ children }: PropsWithChildren) {
  const { key } = useRoute();
  const [screen] = useState(() => openScreen(key));
  // Fields that leave with their screen take their text away only after this.
  useLayoutEffect(
    () => () => {
      const kept = [...screen.current].filter(([name]) => !screen.shared.has(name));
      screen.screens.set(key, new Map(kept));
    },
    [key, screen],
  );
  return <ScreenTexts value={screen}>{children}</ScreenTexts>;
}

/** Stands around a screen. When a browser's buttons bring it back, what was typed there comes back, too. */
export const TypedTexts = isWeb ? ScreenInBrowser : ({ children }: PropsWithChildren) => children;

/** For a field: types what it held when its screen was closed. One without a name forgets it. */
export function useTypedText(name: string | undefined, text: string, type: (text: string) => void) {
  const screen = use(ScreenTexts);
  const typeAgain = useEffectEvent((former: string) => former !== text && type(former));
  useEffect(() => {
    if (!screen || !name) return;
    if (screen.names.has(name)) screen.shared.add(name);
    screen.names.add(name);
    const former = screen.former.get(name);
    screen.former.delete(name);
    if (former) typeAgain(former);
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
