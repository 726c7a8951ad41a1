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

const Place = shareWithSheets(createContext("the host"));
const ShownPlace = () => <Text>{`written in ${use(Place)}`}</Text>;

const refs: Record<"outer" | "inner", RefObject<SheetHandle | null>> = {
  outer: { current: null },
  inner: { current: null },
};
let modals: ReturnType<typeof useModals>;

function Screen() {
  modals = useModals();
  return (
    <Place value="the screen">
      <Modal id="inner" modalRef={refs.inner}>
        <Text>inner</Text>
        <ShownPlace />
      </Modal>
      <Text>screen</Text>
    </Place>
  );
}

const App = ({ hasScreen = true }) => (
  <KivoThemeProvider>
    <SheetHost>
      <Modal id="outer" modalRef={refs.outer}>
        <Text>outer</Text>
      </Modal>
      <AppSheets>{hasScreen ? <Screen /> : null}</AppSheets>
    </SheetHost>
  </KivoThemeProvider>
);

const present = (name: "outer" | "inner") => act(async () => refs[name].current?.present());
const texts = ["screen", "outer", "inner"];
/** Returns the open sheets, including covered ones. */
const shown = () => texts.slice(1).filter((name) => screen.queryByText(name, { includeHiddenElements: true }));
const reachable = () => texts.filter((name) => screen.queryByText(name));

test("a sheet's content reads the context of the component that renders the sheet", async () => {
  await render(<App />);
  await present("inner");
  expect(screen.getByText("written in the screen")).toBeOnTheScreen();
});

test("screen readers only reach the topmost sheet", async () => {
  await render(<App />);
  expect(reachable()).toEqual(["screen"]);
  await present("outer");
  expect(reachable()).toEqual(["outer"]);
  await present("inner");
  expect(reachable()).toEqual(["inner"]);
});

test("an expired session closes the sheets of the surrounding host only", async () => {
  let notify = () => {};
  const subscribe = (listener: () => void) => {
    notify = listener;
    return () => {};
  };
  providePort(currentUser, { subscribe });
  const hasExpired = jest.spyOn(currentUser, "sessionHasExpired").mockReturnValue(false);
  await render(<App />);
  await present("outer");
  await present("inner");
  await act(async () => notify());
  expect(shown()).toEqual(["outer", "inner"]);
  hasExpired.mockReturnValue(true);
  await act(async () => notify());
  expect(shown()).toEqual(["inner"]);
});

test("an app-wide sheet that is requested before its host is mounted opens with the host", async () => {
  const showCard = appSheet<string>(({ modalRef, params }) => (
    <Modal id="card" modalRef={modalRef}>
      <Text>{params}</Text>
    </Modal>
  ));
  showCard("early");
  await render(<App />);
  expect(screen.getByText("early")).toBeOnTheScreen();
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

/** Requests an app-wide sheet whose code only loads when `arrive` is called. */
async function requestLateCard() {
  let arrive = () => {};
  const code = new Promise<{ default: typeof Card }>((resolve) => {
    arrive = () => resolve({ default: Card });
  });
  const showCard = appSheet(loadLater(() => code));
  await render(<App />);
  await act(async () => showCard());
  return { showCard, arrive: () => act(async () => arrive()) };
}

test("the back button cancels an app-wide sheet whose code is loading", async () => {
  const { showCard, arrive } = await requestLateCard();
  await act(async () => phone.back.press());
  await arrive();
  expect(screen.queryByText("card")).toBeNull();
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
  const { arrive } = await requestLateCard();
  await act(async () => notify());
  await arrive();
  expect(screen.queryByText("card")).toBeNull();
  hasExpired.mockRestore();
});

test("closing all sheets reaches every host, and the callback waits for it", async () => {
  await render(<App />);
  await present("outer");
  await present("inner");
  const follow = jest.fn();
  await act(async () => modals.dismissAll(follow));
  expect(follow).toHaveBeenCalledTimes(1);
  expect(shown()).toEqual([]);
});

test("a sheet releases the back button when its screen unmounts", async () => {
  const { rerender } = await render(<App />);
  await present("inner");
  await rerender(<App hasScreen={false} />);
  expect(shown()).toEqual([]);
  expect(phone.back.press()).toBe(false);
});
