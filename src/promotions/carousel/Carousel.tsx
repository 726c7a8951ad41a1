import { type ComponentRef, type ReactNode, useRef, useState } from "react";
import { Platform, ScrollView, StyleSheet, type ViewStyle } from "react-native";
import { ArrowButton } from "../../design/primitives/ArrowButton";
import { Box, Row } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { keyboardScrollable } from "../../design/screen/keyboardScrollable";
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import { designSystem } from "../../design/tokens/designSystem";
import { isWeb } from "../../device/platform/platform";

export const ITEM_WIDTH = 331;
export const ITEM_HEIGHT = 156;
const ITEM_GAP = 12;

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

/** Stands in for a card that is loading. */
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

/** Cards side by side, which snap into place. Renders nothing without cards. */
export function Carousel<Item extends PictureItem & { id: string }>({
  data,
  isLoading,
  showCarouselArrows = false,
  renderCarouselItem = CarouselPicture,
}: Props<Item>) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const scroll = useRef({ x: 0, visible: 0, content: Number.POSITIVE_INFINITY });
  const [showLeft, setShowLeft] = useState(false);
  const [showRight, setShowRight] = useState(true);

  const updatePosition = (change: Partial<typeof scroll.current>) => {
    const { x, visible, content } = Object.assign(scroll.current, change);
    setShowLeft(x > 0);
    setShowRight(content - visible - x >= 1); // browsers round the position at the far end
  };
  const move = (by: number) => {
    // The next press continues from here, even if the list is still scrolling.
    scroll.current.x = Math.max(scroll.current.x + by, 0);
    list.current?.scrollTo({ x: scroll.current.x, animated: true });
  };

  if (!isLoading && data.length === 0) return null;
  return (
    <Row position="relative" alignItems="center" justifyContent="space-between" testID="carouselFlatList">
      {showCarouselArrows && showLeft ? <ArrowButton direction="left" onPress={() => move(-STEP)} /> : null}
      <ScrollView
        {...keyboardScrollable}
        ref={list}
        testID="carouselFlatList"
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={STEP}
        decelerationRate="fast"
        bounces={false}
        overScrollMode="never"
        scrollEventThrottle={500}
        onScroll={({ nativeEvent }) => updatePosition({ x: nativeEvent.contentOffset.x })}
        onLayout={({ nativeEvent }) => updatePosition({ visible: nativeEvent.layout.width })}
        onContentSizeChange={(content) => updatePosition({ content })}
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
      {showCarouselArrows && showRight ? <ArrowButton direction="right" onPress={() => move(STEP)} /> : null}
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
