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

/** Texts by the names of their fields. */
type Texts = Map<string, string>;
/** What was typed on closed screens, by the keys of their routes. */
type ClosedScreens = Map<string, Texts>;

/** The closed screens of one user. */
let saved: { user?: string; closedScreens: ClosedScreens } = { closedScreens: new Map() };

function getClosedScreens() {
  const { sub: user } = currentUser.getState().profile;
  if (user !== saved.user) saved = { user, closedScreens: new Map() };
  return saved.closedScreens;
}

type OpenScreen = {
  /** Belong to the user who opened the screen. Another one may have signed in by the time it closes. */
  closedScreens: ClosedScreens;
  /** What was typed when the screen was last open. Each field takes its text from here. */
  textsToRestore: Texts;
  typedTexts: Texts;
  fieldNames: Set<string>;
  /** Names that several fields have. Their texts couldn't be told apart later, so they aren't saved. */
  ambiguousNames: Set<string>;
};

function createOpenScreen(key: string): OpenScreen {
  const closedScreens = getClosedScreens();
  return {
    closedScreens,
    textsToRestore: new Map(closedScreens.get(key)),
    typedTexts: new Map(),
    fieldNames: new Set(),
    ambiguousNames: new Set(),
  };
}

const OpenScreenContext = createContext<OpenScreen | undefined>(undefined);

function FormRestorationInBrowser({ children }: PropsWithChildren) {
  const { key } = useRoute();
  const [screen] = useState(() => createOpenScreen(key));
  // A layout effect, because its cleanup runs before the fields' own effects remove their texts.
  useLayoutEffect(
    () => () => {
      const texts = [...screen.typedTexts].filter(([name]) => !screen.ambiguousNames.has(name));
      screen.closedScreens.set(key, new Map(texts));
    },
    [key, screen],
  );
  return <OpenScreenContext value={screen}>{children}</OpenScreenContext>;
}

/** Wraps a screen. When the browser's back or forward button reopens it, its fields get back the texts typed there. */
export const FormRestoration = isWeb ? FormRestorationInBrowser : ({ children }: PropsWithChildren) => children;

/**
 * Calls `setText` with the text that the field had when its screen was closed. A field without a name isn't restored.
 */
export function useRestoreWhenReopened(name: string | undefined, text: string, setText: (text: string) => void) {
  const screen = use(OpenScreenContext);
  const restore = useEffectEvent((previousText: string) => previousText !== text && setText(previousText));
  useEffect(() => {
    if (!screen || !name) return;
    if (screen.fieldNames.has(name)) screen.ambiguousNames.add(name);
    screen.fieldNames.add(name);
    const previousText = screen.textsToRestore.get(name);
    screen.textsToRestore.delete(name);
    if (previousText) restore(previousText);
    return () => {
      screen.fieldNames.delete(name);
      screen.typedTexts.delete(name);
    };
  }, [screen, name]);
  const [initialText] = useState(text);
  useEffect(() => {
    if (!screen || !name) return;
    // The screen itself fills in the initial text again.
    if (text === initialText) screen.typedTexts.delete(name);
    else screen.typedTexts.set(name, text);
  }, [screen, name, text, initialText]);
}
