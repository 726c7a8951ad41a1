import { StyleSheet } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { ITEM_HEIGHT, ITEM_WIDTH } from "./measures";

export type PictureItem = { uri?: string; title?: string; description?: string };

/** How a carousel draws items that nobody else does: a text over a picture. */
export const CarouselPicture = ({ uri, title, description }: PictureItem) => (
  <>
    <Box style={StyleSheet.absoluteFill}>
      <Picture source={uri} width={ITEM_WIDTH} height={ITEM_HEIGHT} fit="cover" />
    </Box>
    <Box width="75%" paddingHorizontal="s16" paddingBottom="s36" gap="s6" style={styles.texts}>
      <Text fontSize={18} fontWeight="bold">
        {title}
      </Text>
      <Text color="gray2">{description}</Text>
    </Box>
  </>
);

const styles = StyleSheet.create({ texts: { paddingTop: 58 } });
