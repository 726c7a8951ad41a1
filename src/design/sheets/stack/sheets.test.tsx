/*
 * Mounts a small app with one sheet beside the screens and one inside a screen, then opens and
 * closes sheets through refs, `useModals`, `appSheet`, session notifications and the back button.
 * The refs and `modals` live in the module and are filled by rendering, so `App` has to be
 * rendered before they are used. A sheet is recognised by its text: if that is mounted, it is
 * open, and if it isn't hidden either, it is reachable. Changes to the mounted app are awaited, so
 * that the expectations see them rendered.
 */
import { act, render, screen } from "@testing-library/react-native";
import { createContext, type RefObject, use } from "react";
import { Text } from "react-native";
import { phone } from "../../../device/simulatedPhone/phone";
import { loadLater } from "../../../foundation/loadLater";
import { providePort } from "../../../foundation/ports";
import { shareWithSheets } from "../../../foundation/sheetContexts";
import { currentUser } from "../../../foundation/user";
import { KivoThemeProvider } from "../../tokens/KivoThemeProvider";
import { AppSheets } from "../AppSheets";
import { appSheet, type SheetProps } from "../appSheet";
import { Modal } from "../Modal";
import { SheetHost } from "../SheetHost";
import type { SheetHandle } from "../types";
import { useModals } from "../useModals";

/**
 * The default is what a reader gets outside the provider in `Screen`, so the text tells where a
 * sheet's content reads from: "context of the host" or "context of the screen".
 */
const TestContext = shareWithSheets(createContext("the host"));
const ContextValue = () => <Text>{`context of ${use(TestContext)}`}</Text>;

/** "app sheet" is rendered around all screens, like alerts, and "screen sheet" by a screen. */
const refs: Record<"app sheet" | "screen sheet", RefObject<SheetHandle | null>> = {
  "app sheet": { current: null },
  "screen sheet": { current: null },
};
let modals: ReturnType<typeof useModals>;

function Screen() {
  modals = useModals();
  return (
    <TestContext value="the screen">
      <Modal id="screen sheet" modalRef={refs["screen sheet"]}>
        <Text>screen sheet</Text>
        <ContextValue />
      </Modal>
      <Text>screen</Text>
    </TestContext>
  );
}

const App = ({ hasScreen = true }) => (
  <KivoThemeProvider>
    <SheetHost>
      <Modal id="app sheet" modalRef={refs["app sheet"]}>
        <Text>app sheet</Text>
      </Modal>
      <AppSheets>{hasScreen ? <Screen /> : null}</AppSheets>
    </SheetHost>
  </KivoThemeProvider>
);

const present = (name: "app sheet" | "screen sheet") => act(async () => refs[name].current?.present());
/**
 * Each name is also the text inside its sheet, which is how the two queries below find it.
 */
const sheetNames = ["app sheet", "screen sheet"];
/** Returns the open sheets, including covered ones. */
const getOpenSheets = () => sheetNames.filter((name) => screen.queryByText(name, { includeHiddenElements: true }));
/** Returns what screen readers can reach. */
const getReachable = () => ["screen", ...sheetNames].filter((name) => screen.queryByText(name));

test("a sheet's content reads the context of the component that renders the sheet", async () => {
  await render(<App />);
  await present("screen sheet");
  expect(screen.getByText("context of the screen")).toBeOnTheScreen();
});

test("screen readers only reach the topmost sheet", async () => {
  await render(<App />);
  expect(getReachable()).toEqual(["screen"]);
  await present("app sheet");
  expect(getReachable()).toEqual(["app sheet"]);
  await present("screen sheet");
  expect(getReachable()).toEqual(["screen sheet"]);
});

test("an expired session closes the app's sheets, but not those of a screen", async () => {
  let notify = () => {};
  const subscribe = (listener: () => void) => {
    notify = listener;
    return () => {};
  };
  providePort(currentUser, { subscribe });
  const hasExpired = jest.spyOn(currentUser, "sessionHasExpired").mockReturnValue(false);
  await render(<App />);
  await present("app sheet");
  await present("screen sheet");
  // The listener is called while the session is still valid: a notification alone must close
  // nothing.
  await act(async () => notify());
  expect(getOpenSheets()).toEqual(["app sheet", "screen sheet"]);
  hasExpired.mockReturnValue(true);
  await act(async () => notify());
  expect(getOpenSheets()).toEqual(["screen sheet"]); // in the app, `AuthGuard` dismisses this one
});

test("an app-wide sheet that is requested before its host is mounted opens with the host", async () => {
  const showCard = appSheet<string>(({ modalRef, params }) => (
    <Modal id="card" modalRef={modalRef}>
      <Text>{params}</Text>
    </Modal>
  ));
  // Nothing is mounted yet, so the request and its "early" have to be kept until `App` renders.
  showCard("early");
  await render(<App />);
  expect(screen.getByText("early")).toBeOnTheScreen();
  // A second call while the card is open replaces its content: "early" goes and "later" shows.
  await act(async () => showCard("later"));
  expect([screen.queryByText("early"), screen.getByText("later")]).toEqual([null, expect.anything()]);
  await act(async () => showCard.dismiss());
  expect(screen.queryByText("later")).toBeNull();
});

const Card = ({ modalRef }: SheetProps) => (
  <Modal id="card" modalRef={modalRef}>
    <Text>card</Text>
  </Modal>
);

/** Opens an app-wide sheet whose code loads only when `finishLoading` is called. */
async function openSlowCard() {
  let resolveCode = () => {};
  // The executor runs at once, so `resolveCode` is the real one before anyone can call it. The
  // promise resolves to the shape of a module with a default export.
  const code = new Promise<{ default: typeof Card }>((resolve) => {
    resolveCode = () => resolve({ default: Card });
  });
  const showCard = appSheet(loadLater(() => code));
  await render(<App />);
  await act(async () => showCard());
  return { showCard, finishLoading: () => act(async () => resolveCode()) };
}

test("the back button cancels an app-wide sheet whose code is loading", async () => {
  const { showCard, finishLoading } = await openSlowCard();
  await act(async () => phone.back.press());
  // The code still arrives after the request was cancelled, and must not bring the card up.
  await finishLoading();
  expect(screen.queryByText("card")).toBeNull();
  // The cancellation ends that one request only: a new call opens the card, whose code is there by
  // now.
  await act(async () => showCard());
  expect(screen.getByText("card")).toBeOnTheScreen();
});

test("a sheet whose code loads after the session has expired doesn't open", async () => {
  let notify = () => {};
  providePort(currentUser, {
    subscribe: (listener) => {
      notify = listener;
      return () => {};
    },
  });
  const hasExpired = jest.spyOn(currentUser, "sessionHasExpired").mockReturnValue(true);
  const { finishLoading } = await openSlowCard();
  // Comes between the request and the arrival of the code, when there is no card on screen to
  // close.
  await act(async () => notify());
  await finishLoading();
  expect(screen.queryByText("card")).toBeNull();
  // The spy sits on the shared `currentUser`: left in place, it could make later tests see an
  // expired session.
  hasExpired.mockRestore();
});

test("`dismissAll` closes the sheets of every host, then calls its callback", async () => {
  await render(<App />);
  await present("app sheet");
  await present("screen sheet");
  const afterClosed = jest.fn();
  await act(async () => modals.dismissAll(afterClosed));
  // Two sheets close, but the callback runs once, not once per sheet.
  expect(afterClosed).toHaveBeenCalledTimes(1);
  expect(getOpenSheets()).toEqual([]);
});

test("a sheet closes when its screen unmounts, and leaves the back button to others", async () => {
  const { rerender } = await render(<App />);
  await present("screen sheet");
  await rerender(<App hasScreen={false} />);
  expect(getOpenSheets()).toEqual([]);
  // False means that no listener took the press, so the unmounted sheet no longer holds the
  // button.
  expect(phone.back.press()).toBe(false);
});
