import { useAnimatedScrollHandler, useSharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { SheetProps } from "../../../design/sheets/appSheet";
import { ScrollableModal } from "../../../design/sheets/Modal";
import type { PlayerCardData } from "../../events/playerDetails";
import { Content } from "./Content";
import { Header } from "./Header";

/** The content begins with the player's picture and name. Once these have scrolled away, the sticky header shows the name. */
export default function PlayerCardModal({ modalRef, params }: SheetProps<PlayerCardData>) {
  const { bottom } = useSafeAreaInsets();
  const scrollOffset = useSharedValue(0);
  const scrollableHeaderHeight = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({ contentOffset }) => {
    scrollOffset.set(contentOffset.y);
  });
  const close = () => modalRef.current?.close();
  return (
    <ScrollableModal
      id="playerCard"
      sheetRef={modalRef}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{ paddingBottom: bottom || 16 }}
      onScroll={onScroll}
      onDismiss={() => scrollOffset.set(0)}
      stickyHeader={
        <Header
          player={params.player}
          scrollOffset={scrollOffset}
          scrollableHeaderHeight={scrollableHeaderHeight}
          close={close}
        />
      }
    >
      <Content
        key={`${params.event.id}-${params.player.id}`}
        {...params}
        onTitleOffsetChange={(offset) => scrollableHeaderHeight.set(offset)}
        close={close}
      />
    </ScrollableModal>
  );
}
