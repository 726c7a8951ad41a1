import { type ComponentRef, type ReactNode, useRef, useState } from "react";
import { Platform, ScrollView, StyleSheet, type ViewStyle } from "react-native";
import { ArrowButton } from "../../design/primitives/ArrowButton";
import { Box, Row } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { keyboardScrollProps } from "../../design/screen/keyboardScrollProps";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import { designSystem } from "../../design/tokens/designSystem";
import { isWeb } from "../../device/platform/platform";

export const ITEM_WIDTH = 331;
export const ITEM_HEIGHT = 156;
const ITEM_GAP = 12;

/** The distance between two snap points. */
const STEP = ITEM_WIDTH + ITEM_GAP;
const skeletons = Array.from({ length: isWeb ? 5 : 2 }, (_, index) => ({ id: `skeleton-${index}` }));

type PictureItem = { uri?: string; title?: string; description?: string };

/** The default item: a text over a picture. */
const CarouselPicture = ({ uri, title, description }: PictureItem) => (
  <>
    <Box style={StyleSheet.absoluteFill}>
      <Picture source={uri} width={ITEM_WIDTH} height={ITEM_HEIGHT} fit="cover" />
    </Box>
    <Box width="75%" paddingHorizontal="s16" paddingBottom="s36" gap="s6" style={pictureStyles.texts}>
      <Text fontSize={18} fontWeight="bold">
        {title}
      </Text>
      <Text color="gray2">{description}</Text>
    </Box>
  </>
);

const pictureStyles = StyleSheet.create({ texts: { paddingTop: 58 } });

const size = { width: ITEM_WIDTH, height: ITEM_HEIGHT, borderRadius: "r16" } as const;

export const CarouselSkeleton = () => (
  <Box {...size} backgroundColor="gray6">
    <LoadingSkeleton {...size} skeletonColor={designSystem.colors.gray3} />
  </Box>
);

type Props<Item> = {
  data: readonly Item[];
  isLoading: boolean;
  showCarouselArrows?: boolean;
  renderCarouselItem?: (item: Item) => ReactNode;
};

export function Carousel<Item extends PictureItem & { id: string }>({
  data,
  isLoading,
  showCarouselArrows = false,
  renderCarouselItem = CarouselPicture,
}: Props<Item>) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const scrollState = useRef({ offset: 0, visibleWidth: 0, contentWidth: Number.POSITIVE_INFINITY });
  const [showLeft, setShowLeft] = useState(false);
  const [showRight, setShowRight] = useState(true);

  const updateScrollState = (change: Partial<typeof scrollState.current>) => {
    const { offset, visibleWidth, contentWidth } = Object.assign(scrollState.current, change);
    setShowLeft(offset > 0);
    // Browsers round the offset, so at the end up to a pixel can be left.
    setShowRight(contentWidth - visibleWidth - offset >= 1);
  };
  const scrollBy = (distance: number) => {
    // The next press continues from the new offset, even if the list is still scrolling.
    scrollState.current.offset = Math.max(scrollState.current.offset + distance, 0);
    list.current?.scrollTo({ x: scrollState.current.offset, animated: true });
  };

  if (!isLoading && data.length === 0) return null;
  // The row and its list both have this test id, because UI tests may look for either.
  return (
    <Row position="relative" alignItems="center" justifyContent="space-between" testID="carouselFlatList">
      {showCarouselArrows && showLeft ? <ArrowButton direction="left" onPress={() => scrollBy(-STEP)} /> : null}
      <ScrollView
        {...keyboardScrollProps}
        ref={list}
        testID="carouselFlatList"
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={STEP}
        decelerationRate="fast"
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={500}
        onScroll={({ nativeEvent }) => updateScrollState({ offset: nativeEvent.contentOffset.x })}
        onLayout={({ nativeEvent }) => updateScrollState({ visibleWidth: nativeEvent.layout.width })}
        onContentSizeChange={(contentWidth) => updateScrollState({ contentWidth })}
        style={styles.list}
        contentContainerStyle={styles.content}
      >
        {isLoading
          ? skeletons.map(({ id }) => <CarouselSkeleton key={id} />)
          : data.map((item) => (
              <Box key={item.id} width={ITEM_WIDTH} height={ITEM_HEIGHT} style={styles.item}>
                {renderCarouselItem(item)}
              </Box>
            ))}
      </ScrollView>
      {showCarouselArrows && showRight ? <ArrowButton direction="right" onPress={() => scrollBy(STEP)} /> : null}
    </Row>
  );
}

// Browsers ignore `snapToInterval`, so the cards themselves are the snap points.
const styles = StyleSheet.create({
  list: {
    flexGrow: 0,
    ...Platform.select({ web: { scrollSnapType: "x mandatory", scrollPaddingLeft: 16 } as ViewStyle }),
  },
  content: { paddingHorizontal: 16, gap: ITEM_GAP },
  item: { ...Platform.select({ web: { scrollSnapAlign: "start" } as ViewStyle }) },
});
