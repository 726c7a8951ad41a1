import { createContext, type RefObject, use, useRef, useState } from "react";
import { TextInput } from "react-native";
import { sleep } from "../../foundation/effects/scheduling";
import { shareWithSheets } from "../../foundation/sheetContexts";
import { Box } from "../primitives/Box";
import { Button } from "../primitives/Button";
import { Text } from "../primitives/Text";
import { ScreenNavBar } from "../screen/ScreenNavBar";
import { appSheet } from "../sheets/appSheet";
import { BSFlatList } from "../sheets/lazySheets";
import { Modal, ScrollableModal } from "../sheets/Modal";
import type { SheetHandle } from "../sheets/types";
import { useModals } from "../sheets/useModals";
import { designSystem } from "../tokens/designSystem";
import { Example, SideBySide } from "./Example";

const TestContext = shareWithSheets(createContext("no provider"));
const rows = (count: number) => Array.from({ length: count }, (_, index) => `Row ${index + 1}`);

const Lines = ({ count }: { count: number }) =>
  rows(count).map((row) => (
    <Text key={row} paddingVertical="s12" paddingHorizontal="s16">
      {row}
    </Text>
  ));

type Params = { from: string };

/** Creates an app-wide sheet. Returns the function that opens it. */
const createShowSheet = (title: string) =>
  appSheet<Params>(({ modalRef, params }) => (
    <Modal id={title} modalRef={modalRef}>
      <Box padding="s16" gap="s16">
        <Text variant="headlineMedium">{`${title} sheet`}</Text>
        <Text color="gray2">{`Opened from ${params.from}`}</Text>
        <AppSheetButtons from={`${title} sheet`} />
        <Button label={`Close ${title} sheet`} hierarchy="primary" onPress={() => modalRef.current?.close()} />
      </Box>
    </Modal>
  ));

/** Three app-wide sheets, each of which can open all three. */
const appSheets = ["Outer", "Middle", "Inner"].map((title) => ({ title, show: createShowSheet(title) }));

function AppSheetButtons({ from }: Params) {
  const { dismissAll } = useModals();
  return (
    <SideBySide>
      {appSheets.map(({ title, show }) => (
        <Button key={title} label={title} variant="light" onPress={() => show({ from })} />
      ))}
      <Button label="Close all" variant="light" onPress={() => dismissAll()} />
    </SideBySide>
  );
}

function SheetWithField() {
  const [text, setText] = useState("");
  return (
    <Box padding="s16" gap="s12">
      <Text>{`Reads the context of ${use(TestContext)}`}</Text>
      <TextInput
        value={text}
        onChangeText={setText}
        placeholder="Type here"
        style={{ padding: 12, borderRadius: 8, color: "white", backgroundColor: designSystem.colors.gray5 }}
      />
    </Box>
  );
}

/**
 * Opens and closes a sheet with a `pause` in ms between the calls, so that they interrupt its animation. The last call
 * wins.
 */
function RapidCalls({ pause }: { pause: number }) {
  const sheet = useRef<SheetHandle>(null);
  const [callCount, setCallCount] = useState(0);
  const call = async (...calls: ("present" | "dismiss")[]) => {
    for (const name of calls) {
      sheet.current?.[name]();
      await sleep(pause);
    }
    setCallCount((count) => count + calls.length);
  };
  return (
    <>
      <Button label={`${pause} ms`} size="s" onPress={() => call("present", "dismiss", "present")} />
      <Text variant="bodySmall" color="gray2">{`Calls after ${pause} ms: ${callCount}`}</Text>
      <Modal id={`hasty-${pause}`} modalRef={sheet}>
        <Box padding="s16" gap="s16">
          <Text>{`Opened, closed and opened after ${pause} ms each`}</Text>
          <Button label="Close, open, close" onPress={() => call("dismiss", "present", "dismiss")} />
        </Box>
      </Modal>
    </>
  );
}

type SheetRef = RefObject<SheetHandle | null>;
const OpenButton = ({ label, sheet }: { label: string; sheet: SheetRef }) => (
  <Button label={label} onPress={() => sheet.current?.present()} />
);

function ScrollingSheet({ label, count }: { label: string; count: number }) {
  const sheet: SheetRef = useRef(null);
  return (
    <>
      <OpenButton label={label} sheet={sheet} />
      <ScrollableModal
        id={label}
        sheetRef={sheet}
        header={
          <Text variant="titleLarge" textAlign="center" paddingBottom="s12">
            Drag me
          </Text>
        }
        stickyHeader={
          <Text variant="labelLarge" color="gray2" padding="s16">
            Stays here
          </Text>
        }
        footer={
          <Box padding="s16">
            <Button label="Continue" hierarchy="primary" onPress={() => sheet.current?.close()} />
          </Box>
        }
      >
        <Lines count={count} />
      </ScrollableModal>
    </>
  );
}

export default function SheetSection() {
  const [dismissals, setDismissals] = useState(0);
  const small: SheetRef = useRef(null);
  const persistent: SheetRef = useRef(null);
  const tall: SheetRef = useRef(null);
  const list: SheetRef = useRef(null);
  return (
    <>
      <Example name="Modal">
        <SideBySide>
          <OpenButton label="Small" sheet={small} />
          <OpenButton label="Not dismissible" sheet={persistent} />
          <OpenButton label="Two rest positions" sheet={tall} />
          <OpenButton label="List" sheet={list} />
        </SideBySide>
        <Text variant="bodySmall" color="gray2" paddingTop="s8">
          {`Small sheet dismissed: ${dismissals}`}
        </Text>
      </Example>
      <TestContext value="this section">
        <Modal id="small" modalRef={small} onDismiss={() => setDismissals((count) => count + 1)}>
          <SheetWithField />
        </Modal>
      </TestContext>
      <Modal id="persistent" modalRef={persistent} dismissible={false}>
        <ScreenNavBar title="Choose first" closeIconMode="close" onClose={() => persistent.current?.close()} />
        <Lines count={3} />
      </Modal>
      <Modal id="tall" modalRef={tall} enableDynamicSizing={false} snapPoints={["40%", "80%"]}>
        <Lines count={8} />
      </Modal>
      <Modal id="list" modalRef={list} enableDynamicSizing={false} snapPoints={["60%"]} hasBottomSheetView={false}>
        <BSFlatList
          data={rows(200)}
          keyExtractor={(row) => row}
          renderItem={({ item }) => <Text padding="s16">{item}</Text>}
        />
      </Modal>

      <Example name="ScrollableModal">
        <SideBySide>
          <ScrollingSheet label="Long" count={40} />
          <ScrollingSheet label="Short" count={3} />
        </SideBySide>
      </Example>

      <Example name="Rapid calls">
        <SideBySide>
          {[0, 8, 16, 30, 60, 100, 140, 160, 200].map((pause) => (
            <RapidCalls key={pause} pause={pause} />
          ))}
        </SideBySide>
      </Example>

      <Example name="appSheet: three that open each other">
        <AppSheetButtons from="the page" />
      </Example>
    </>
  );
}
