/*
 * A sheet that is opened and closed through one ref and has dragging and overlay presses turned
 * off.
 */
import { useRef } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Modal } from "../../design/sheets/Modal";
import type { SheetHandle } from "../../design/sheets/types";

/**
 * Gives 1 to 10, as the index starts at 0.
 */
const numbers = Array.from({ length: 10 }, (_, index) => index + 1);

export function NonDismissibleModalSection() {
  // Null until the Modal is mounted, hence the optional calls. Keep the Close button, the only
  // exit offered here.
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
