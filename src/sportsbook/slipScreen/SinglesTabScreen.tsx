import { useRef } from "react";
import { FlatList, StyleSheet } from "react-native";
import { keysScroll } from "../../design/screen/keysScroll";
import { common } from "../../design/tokens/common";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { SinglesCard } from "../slipCards/SinglesCard";

/** Each selection as a bet of its own. */
export function SinglesTabScreen() {
  const ids = useSbkBetSlipStore(({ selectionOrder }) => selectionOrder);
  const list = useRef<FlatList<string>>(null);
  /** Keeps the bet in sight whose stake is typed, however the pad moves, and what is said of it. */
  const showEdited = () => {
    const { editBetId, showKeyboard } = useSbkBetSlipStore.getState();
    const index = showKeyboard && editBetId !== null ? ids.indexOf(editBetId) : -1;
    // Its lower part holds the stake, and there may be no room for more.
    if (index >= 0) list.current?.scrollToIndex({ index, animated: false, viewPosition: 1 });
  };
  return (
    <FlatList
      ref={list}
      {...keysScroll}
      data={ids}
      keyExtractor={(id) => id}
      renderItem={({ item, index }) => <SinglesCard selectionId={item} isLastItem={index === ids.length - 1} />}
      initialNumToRender={5}
      onLayout={showEdited}
      onContentSizeChange={showEdited}
      onScrollToIndexFailed={() => {}}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[common.narrow, styles.singles]}
    />
  );
}

const styles = StyleSheet.create({ singles: { paddingHorizontal: 16, paddingVertical: 18 } });
