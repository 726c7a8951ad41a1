import { useCalendarSheet } from "../../design/inputs/CalendarSheetProvider";
import { Button } from "../../design/primitives/Button";
import { useAlerts } from "../../design/sheets/useAlerts";
import { isWeb } from "../../device/platform/platform";
import { ExpandableComponent } from "../ExpandableComponent";
import { ModalAnimations } from "./ModalAnimations";
import { NonDismissibleModalSection } from "./NonDismissibleModalSection";

const info = { title: "Title", description: "Description\n Description.", buttonLabel: "OK" };

const items = ["1", "2", "3"].map((id) => ({ id, label: `Item ${id}` }));

export function TestModals() {
  const { showInfoSheet, showSelectionSheet, showToast } = useAlerts();
  const { showCalendarSheetModal } = useCalendarSheet();
  const showInner = () =>
    showInfoSheet({
      title: "Inner Title",
      description: "Inner description",
      buttonLabel: "OK",
      onDismiss: () => showToast({ message: "Dismissed inner modal!" }),
    });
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
