import type { BottomSheetProps } from "@gorhom/bottom-sheet";
import { createContext, type PropsWithChildren, type Ref, use, useEffect, useImperativeHandle, useState } from "react";
import { FlatList, ScrollView, View } from "react-native";

/** Replaces Bottom Sheet in unit tests, where its worklets don't run. Sheets open and close at once. */

type Props = Omit<BottomSheetProps, "animatedIndex"> & {
  ref?: Ref<unknown>;
  animatedIndex?: { set: (index: number) => void };
};

const CloseContext = createContext(() => {});

export default function BottomSheet(props: Props) {
  const { ref, animatedIndex, onChange, onClose, handleComponent, backdropComponent, footerComponent } = props;
  const Handle = handleComponent as React.FC | undefined;
  const Backdrop = backdropComponent as React.FC | undefined;
  const Footer = footerComponent as React.FC | undefined;
  const [index, setIndex] = useState(0);

  const close = () => {
    onChange?.(-1, 0, 0);
    onClose?.();
  };
  useImperativeHandle(ref, () => ({ close, forceClose: close, snapToIndex: setIndex, collapse: () => setIndex(0) }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new index is reported, not a new callback
  useEffect(() => {
    animatedIndex?.set(index);
    onChange?.(index, 0, 0);
  }, [index]);

  return (
    <CloseContext value={close}>
      {Backdrop && <Backdrop />}
      {Handle && <Handle />}
      {props.children}
      {Footer && <Footer />}
    </CloseContext>
  );
}

export const useBottomSheet = () => ({ close: use(CloseContext) });
export const BottomSheetBackdrop = ({ children }: PropsWithChildren) => children;
export const BottomSheetFooter = ({ children }: PropsWithChildren) => children;
export const BottomSheetView = View;
export const BottomSheetScrollView = ScrollView;
export const BottomSheetFlatList = FlatList;
