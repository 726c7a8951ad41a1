/*
 * Shows the toasts, info sheets and selection sheet that `useAlerts` opens, each behind a button
 * that passes a different set of options. The handlers only request something; what comes back
 * arrives through callbacks that write to local state, and that state shows up in the button label
 * and the text line of this section. One modal is different: it is rendered here and opened
 * through a ref, so that a toast can be requested while a footer bar is on the screen.
 */
import { useRef, useState } from "react";
import { sleep } from "../../foundation/effects/scheduling";
import { AlertIcon } from "../primitives/AlertIcon";
import { Box } from "../primitives/Box";
import { Button } from "../primitives/Button";
import { Text } from "../primitives/Text";
import { ScrollableModal } from "../sheets/Modal";
import type { SelectionItem } from "../sheets/SelectionSheet";
import type { SheetHandle } from "../sheets/types";
import { useAlerts } from "../sheets/useAlerts";
import { Example, SideBySide } from "./Example";

/**
 * The last item has no `secondaryLabel`, so the sheet is shown with both kinds of rows.
 */
const leagues: SelectionItem[] = [
  { id: "nfl", label: "NFL", secondaryLabel: "16 games" },
  { id: "nba", label: "NBA", secondaryLabel: "4 games" },
  { id: "mlb", label: "MLB" },
];

export default function AlertSection() {
  const { showInfoSheet, showSelectionSheet, showToast, clearAllToasts, dismissInfoSheet } = useAlerts();
  // Starts at the first item, so the button reads "League: NFL". The chosen item comes back
  // through `onItemSelected`, changes that label and is passed as `selection` when the sheet is
  // opened again.
  const [league, setLeague] = useState(leagues[0]);
  // Holds the title from the latest `onDismiss` call. The sheets differ only by the title in their
  // closure, so "First" and "Second" tell which of the two reported last.
  const [dismissed, setDismissed] = useState("none");
  // Shared by the button that presents the modal and the one in its footer that closes it. The
  // `?.` makes a press do nothing while no handle is attached.
  const sheet = useRef<SheetHandle>(null);

  /** Returns a sheet's title, and a handler that writes the title below the buttons when the sheet is dismissed. */
  const getTitleProps = (title: string) => ({ title, onDismiss: () => setDismissed(title) });
  // Runs as the `handlePress` of the "First" sheet, so the second sheet is requested from within
  // the first one's own button handler.
  const showSecondSheet = () =>
    showInfoSheet({ ...getTitleProps("Second"), description: "It replaced the first one.", buttonLabel: "OK" });

  return (
    <>
      <Example name="showToast">
        <SideBySide>
          <Button label="Success" onPress={() => showToast({ message: "Link copied" })} />
          <Button
            label="Warning"
            onPress={() => showToast({ message: "Your bet slip is maxed out", toastType: "warning" })}
          />
          <Button
            label="At the top, long"
            onPress={() =>
              showToast(
                { message: "We couldn't reach the service. Check your connection and try again.", position: "top" },
                5000,
              )
            }
          />
          <Button label="Above a bar" onPress={() => sheet.current?.present()} />
          <Button label="Clear" onPress={clearAllToasts} />
        </SideBySide>
        <ScrollableModal
          id="above-a-bar"
          sheetRef={sheet}
          footer={
            <Box padding="s16">
              <Button label="Done" hierarchy="primary" onPress={() => sheet.current?.close()} />
            </Box>
          }
        >
          <Button label="Copy link" onPress={() => showToast({ message: "Copied" })} />
        </ScrollableModal>
      </Example>
      <Example name="showInfoSheet">
        <SideBySide>
          <Button
            label="All buttons"
            onPress={() =>
              showInfoSheet({
                ...getTitleProps("Remove this card?"),
                icon: <AlertIcon />,
                description: "Deposits that are still on their way are not affected.",
                buttonLabel: "Remove",
                errorStyling: true,
                // Nothing is removed here. The handler returns the result of `sleep(1500)`, which
                // gives the sheet something to wait for, as a real request would.
                handlePress: () => sleep(1500),
                secondaryLabel: "Keep",
                deleteButtonLabel: "Remove all cards",
                showCancel: true,
              })
            }
          />
          <Button
            label="One after the other"
            onPress={() =>
              showInfoSheet({ ...getTitleProps("First"), buttonLabel: "Next", handlePress: showSecondSheet })
            }
          />
          <Button
            label="Text only"
            onPress={() =>
              showInfoSheet({ ...getTitleProps("How odds work"), description: "Odds may change until you submit." })
            }
          />
          <Button label="Dismiss" onPress={dismissInfoSheet} />
        </SideBySide>
        <Text variant="bodySmall" color="gray2" paddingTop="s8">
          {`Dismissed last: ${dismissed}`}
        </Text>
      </Example>
      <Example name="showSelectionSheet">
        <Button
          label={`League: ${league?.label}`}
          onPress={() =>
            showSelectionSheet({
              title: "Choose a league",
              items: leagues,
              selection: league,
              onItemSelected: setLeague,
            })
          }
        />
      </Example>
    </>
  );
}
