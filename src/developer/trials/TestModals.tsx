/*
 * Gathers samples of the app's sheets and toasts in one section, to be tried by hand. The simple
 * ones go through useAlerts or showCalendarSheetModal, which need no element here. The other two
 * render their own Modal and steer it through a ref. Nothing chosen in the sheets is kept, apart
 * from the curve.
 */
import { useRef, useState } from "react";
import { Easing } from "react-native-reanimated";
import { showCalendarSheetModal } from "../../design/inputs/calendarSheet";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Modal } from "../../design/sheets/Modal";
import type { SheetHandle } from "../../design/sheets/types";
import { useAlerts } from "../../design/sheets/useAlerts";
import { isWeb } from "../../device/platform/platform";
import { ExpandableComponent } from "../ExpandableComponent";

const info = { title: "Title", description: "Description\n Description.", buttonLabel: "OK" };

/**
 * The id "2" becomes { id: "2", label: "Item 2" }. The first item is later passed as the
 * selection.
 */
const items = ["1", "2", "3"].map((id) => ({ id, label: `Item ${id}` }));

/**
 * Counts from 1 to 10, index 0 giving 1.
 */
const numbers = Array.from({ length: 10 }, (_, index) => index + 1);

/**
 * Both buttons share the ref: the outer one presents the sheet, the inner one dismisses it. As
 * dismissible is off, removing the inner button would leave no way to close it from here.
 */
export function NonDismissibleModalSection() {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <Button label="Not dismissible by drag/overlay press" onPress={() => sheet.current?.present()} />
      <Modal id="test modal" modalRef={sheet} dismissible={false}>
        <Box padding="s16">
          {numbers.map((number) => (
            <Text key={number} textAlign="center">
              {number}
            </Text>
          ))}
          <Button label="Close" onPress={() => sheet.current?.dismiss()} />
        </Box>
      </Modal>
    </>
  );
}

/**
 * The buttons are made from this list, so their order is the order here, and the names must be
 * unique.
 */
const curves = [
  { name: "EASE", easing: Easing.ease },
  { name: "LINEAR", easing: Easing.linear },
  { name: "BOUNCE", easing: Easing.bounce },
  { name: "CIRCLE", easing: Easing.circle },
  { name: "QUAD", easing: Easing.quad },
  { name: "CUBIC", easing: Easing.cubic },
  { name: "EXP", easing: Easing.exp },
  { name: "SIN", easing: Easing.sin },
];

/** A sheet that comes and goes by the curve that was pressed. */
function ModalAnimations() {
  const sheet = useRef<SheetHandle>(null);
  // State and not a ref, because the Modal receives the easing as a prop and has to render again
  // when it changes.
  const [chosen, setChosen] = useState(curves[0]);
  return (
    <>
      <ExpandableComponent title=" Test Modals' animations">
        {curves.map((curve) => (
          <Button
            key={curve.name}
            label={curve.name}
            onPress={() => {
              setChosen(curve);
              sheet.current?.present();
            }}
          />
        ))}
      </ExpandableComponent>
      <Modal id="animations-modal" modalRef={sheet} animation={{ easing: chosen?.easing, duration: 150 }}>
        <Text textAlign="center" padding="s32">{` ${chosen?.name} `}</Text>
      </Modal>
    </>
  );
}

export function TestModals() {
  const { showInfoSheet, showSelectionSheet, showToast } = useAlerts();
  // Passed on as the outer sheet's handlePress, so it runs only when that sheet calls it.
  const showInner = () =>
    showInfoSheet({
      title: "Inner Title",
      description: "Inner description",
      buttonLabel: "OK",
      onDismiss: () => showToast({ message: "Dismissed inner modal!" }),
    });
  // Stacks one sheet on the action of another. The toasts differ in their wording, which tells the
  // two dismissals apart.
  const showOuter = () =>
    showInfoSheet({
      ...info,
      secondaryLabel: "Secondary Btn",
      handlePress: showInner,
      onDismiss: () => showToast({ message: "Dismissed outer modal!" }),
    });
  return (
    <ExpandableComponent title="Test modals">
      <Button label="Info Sheet" onPress={() => showInfoSheet(info)} />
      <Button label="Toast notification" onPress={() => showToast({ message: "Player added" })} />
      <Button label="Info Sheet w/ secondary button" onPress={showOuter} />
      <Button
        label="Info Error Sheet"
        onPress={() => showInfoSheet({ ...info, errorStyling: true, showCancel: true })}
      />
      <Button
        label="Selection Sheet"
        onPress={() =>
          showSelectionSheet({ title: "Selection title", items, selection: items[0], onItemSelected() {} })
        }
      />
      <Button
        label="Calendar Sheet"
        onPress={() => showCalendarSheetModal({ closeIconMode: "close", showMonthYearHeader: isWeb })}
      />
      <NonDismissibleModalSection />
      <ModalAnimations />
    </ExpandableComponent>
  );
}
