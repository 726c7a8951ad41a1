import { useRef } from "react";
import { FlatList, StyleSheet } from "react-native";
import { keysScroll } from "../../design/screen/keysScroll";
import { common } from "../../design/tokens/common";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { SinglesCard } from "../slipCards/SinglesCard";
import { focusStake } from "../slipCards/stakeFields";
import { useShownBet } from "./useShownBet";

/** Each selection as a bet of its own. */
export function SinglesTabScreen() {
  const ids = useSbkBetSlipStore(({ selectionOrder }) => selectionOrder);
  const list = useRef<FlatList<string>>(null);
  const scrollTo = (betId: string) => {
    const index = ids.indexOf(betId);
    // Its lower part holds the stake, and there may be no room for more.
    if (index >= 0) list.current?.scrollToIndex({ index, animated: false, viewPosition: 1 });
  };
  /** Keeps the bet in sight whose stake is typed, however the pad moves, and what is said of it. */
  const showEdited = () => {
    const { editBetId, showKeyboard } = useSbkBetSlipStore.getState();
    if (showKeyboard) scrollTo(editBetId ?? "");
  };
  const isShowingOne = useShownBet((betId) => {
    scrollTo(betId);
    focusStake(betId);
  });
  return (
    <FlatList
      ref={list}
      {...keysScroll}
      data={ids}
      keyExtractor={(id) => id}
      renderItem={({ item, index }) => <SinglesCard selectionId={item} isLastItem={index === ids.length - 1} />}
      // It may be any of them.
      initialNumToRender={isShowingOne ? ids.length : 5}
      onLayout={showEdited}
      onContentSizeChange={showEdited}
      // Its place isn't known yet.
      onScrollToIndexFailed={({ index }) => setTimeout(() => scrollTo(ids[index] ?? ""), 50)}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[common.narrow, styles.singles]}
    />
  );
}

const styles = StyleSheet.create({ singles: { paddingHorizontal: 16, paddingVertical: 18 } });
