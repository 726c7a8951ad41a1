import { type ComponentType, useRef } from "react";
import { View } from "react-native";
import { Button } from "../design/primitives/Button";
import { Modal } from "../design/sheets/Modal";
import type { SheetHandle } from "../design/sheets/types";
import { common } from "../design/tokens/common";

export type SheetButtonProps = {
  id: string;
  // biome-ignore lint/suspicious/noExplicitAny: the stories' own types have checked its properties
  Sheet: ComponentType<any>;
  args: { title?: string };
  /** The button's label for a sheet without a title. */
  label: string;
};

export function SheetButton({ id, Sheet, args, label }: SheetButtonProps) {
  const modalRef = useRef<SheetHandle>(null);
  return (
    <View style={common.padding}>
      <Button label={args.title || label} onPress={() => modalRef.current?.present()} />
      <Modal id={id} modalRef={modalRef}>
        <Sheet {...args} modalRef={modalRef} />
      </Modal>
    </View>
  );
}
