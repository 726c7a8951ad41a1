/*
 * Sample overlays to try by hand: sheets, toasts, a floating modal and tooltips. TestModals
 * gathers the sheet samples in one expandable section, while ShowFloatingModal, TestTooltip and
 * OneTimeTooltipButton stand on their own. Most samples call a function taken from a hook, but the
 * two that render a Modal themselves open it through a ref. Nearly all of the data is fixed at
 * module level; only the chosen curve and the one-time tooltip depend on state.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { Easing } from "react-native-reanimated";
import { Tooltip } from "../design/disclosure/Tooltip";
import { showCalendarSheetModal } from "../design/inputs/calendarSheet";
import { useFloatingModal } from "../design/overlays/useFloatingModal";
import { Box, Row } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Text } from "../design/primitives/Text";
import { Modal } from "../design/sheets/Modal";
import type { SheetHandle } from "../design/sheets/types";
import { useAlerts } from "../design/sheets/useAlerts";
import { isWeb } from "../device/platform/platform";
import { URLS } from "../foundation/config/urls";
import { encodeFields } from "../foundation/rest/fields";
import { useShowOneTime } from "../sports/gameTracker/GameTrackerButton";
import { ExpandableComponent } from "./ExpandableComponent";

const sampleSheet = { title: "Title", description: "Description\n Description.", buttonLabel: "OK" };

/**
 * Turns "1" into { id: "1", label: "Item 1" }, and so on.
 */
const items = ["1", "2", "3"].map((id) => ({ id, label: `Item ${id}` }));

/**
 * Index 0 gives 1 and index 9 gives 10, so the values are 1 to 10 and can serve as unique keys.
 */
const numbers = Array.from({ length: 10 }, (_, index) => index + 1);

/**
 * The modal stays in the tree and is driven through the ref, so the button outside presents it and
 * the one inside dismisses it. With dismissible off, the Close button has to stay, as it is the
 * only way out that this component offers.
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
 * The names serve as React keys, button labels and the text in the sheet, so they must differ from
 * each other.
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

/**
 * One Modal serves all the curves. The easing reaches it as a prop, so the choice is kept in
 * state, where a change renders the Modal again; a ref wouldn't do that.
 */
function ModalAnimations() {
  const sheet = useRef<SheetHandle>(null);
  // The first curve is only a starting value, since a press on any button sets one before the
  // sheet is presented. An indexed read may be typed as possibly undefined, which the optional
  // chaining below allows for.
  const [selectedCurve, setSelectedCurve] = useState(curves[0]);
  return (
    <>
      <ExpandableComponent title=" Test Modals' animations">
        {curves.map((curve) => (
          <Button
            key={curve.name}
            label={curve.name}
            onPress={() => {
              setSelectedCurve(curve);
              sheet.current?.present();
            }}
          />
        ))}
      </ExpandableComponent>
      <Modal id="animations-modal" modalRef={sheet} animation={{ easing: selectedCurve?.easing, duration: 150 }}>
        <Text textAlign="center" padding="s32">{` ${selectedCurve?.name} `}</Text>
      </Modal>
    </>
  );
}

export function TestModals() {
  const { showInfoSheet, showSelectionSheet, showToast } = useAlerts();
  // Declared apart from the outer sheet because it is handed over as a callback and must not run
  // until the outer sheet calls it.
  const showInner = () =>
    showInfoSheet({
      title: "Inner Title",
      description: "Inner description",
      buttonLabel: "OK",
      onDismiss: () => showToast({ message: "Dismissed inner modal!" }),
    });
  // Tries one sheet opened from another. Both have their own toast on dismissal, so the messages
  // show which sheet was dismissed and in what order.
  const showOuter = () =>
    showInfoSheet({
      ...sampleSheet,
      secondaryLabel: "Secondary Btn",
      handlePress: showInner,
      onDismiss: () => showToast({ message: "Dismissed outer modal!" }),
    });
  return (
    <ExpandableComponent title="Test modals">
      <Button label="Info Sheet" onPress={() => showInfoSheet(sampleSheet)} />
      <Button label="Toast notification" onPress={() => showToast({ message: "Player added" })} />
      <Button label="Info Sheet w/ secondary button" onPress={showOuter} />
      <Button
        label="Info Error Sheet"
        onPress={() => showInfoSheet({ ...sampleSheet, errorStyling: true, showCancel: true })}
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

/**
 * The keys end up in the button labels and the values in the tracker's address. String keys keep
 * their order of insertion, so NFL comes first.
 */
const fixtureIds = { NFL: "11061059", NBA: "11351604" };

/** Opens the trackers of two finished games. */
export function ShowFloatingModal() {
  // The address is put together at the press: encodeFields turns the product name and the fixture
  // id into the part after the question mark. The scales and heights come in pairs, one for the
  // minimized and one for the maximized state.
  const { openModal } = useFloatingModal();
  return (
    <Box gap="s12">
      {Object.entries(fixtureIds).map(([league, fixtureId]) => (
        <Button
          key={league}
          label={`Open Floating Modal ${league}`}
          onPress={() =>
            openModal({
              url: `${URLS.BET_GENIUS_GAME_TRACKER_URL}?${encodeFields({ productName: "gt-sidebyside", fixtureId })}`,
              minimizedContentScale: 0.6,
              maximizedContentScale: 0.9,
              minimizedContentHeight: 180,
              maximizedContentHeight: 280,
            })
          }
        />
      ))}
    </Box>
  );
}

const sentence = "It's a tooltip.";
/**
 * Six times 15 characters and four spaces make 94, to try the bubble with more than a short word.
 */
const tooltipText = `${sentence} ${sentence} ${sentence}${sentence} ${sentence} ${sentence}`;

export const TestTooltip = () => (
  <Row justifyContent="space-between" paddingVertical="s16" zIndex={1}>
    <Text>Test Tooltip</Text>
    <Tooltip aria-label="Click Me" tooltipText={tooltipText}>
      <Text>Click Me</Text>
    </Tooltip>
  </Row>
);

const label = "One Time Show Button";

/**
 * Draws the tooltip already open, and only while show holds. Closing the bubble, pressing the
 * button and leaving the screen all end in handleInteraction, so it can be called more than once
 * for one showing.
 */
export function OneTimeTooltipButton() {
  const { show, handleInteraction } = useShowOneTime("SBK_DEVScreen_GameTrackerTooltip");
  // The effect does nothing but return a cleanup, which runs on unmount. It also runs whenever
  // handleInteraction changes identity, so an unstable function would mark the tooltip as seen too
  // early. The hook must stay above the early return, because hooks have to run in the same order
  // on every render.
  useEffect(() => () => void handleInteraction(), [handleInteraction]);
  if (!show) return null;
  const markAsSeen = () => void handleInteraction();
  return (
    <Box marginTop="s12">
      <Tooltip
        aria-label={label}
        initialState="visible"
        tooltipText="This is a one time show tooltip. After you close it or go away from this screen it won't be seen again."
        tooltipContentPosition={{ right: 30, top: 32 }}
        tooltipContentStyles={styles.bubble}
        performSideEffectOnClose={markAsSeen}
      >
        <Button role="none" accessible={false} focusable={false} label={label} onPress={markAsSeen} />
      </Tooltip>
    </Box>
  );
}

const styles = StyleSheet.create({ bubble: { width: 250 } });
