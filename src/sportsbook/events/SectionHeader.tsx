import { StyleSheet } from "react-native";
import { SmallChevronRightIcon } from "../../design/icons/SmallChevronRightIcon";
import { Box } from "../../design/primitives/Box";
import { linkTo } from "../../design/primitives/linkTo";
import { Picture } from "../../design/primitives/Picture";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";

type Props = { title: string; imageUrl?: string; path: string; onPress: () => void };

/** The title of a section of the lobby. It opens the page with all that the section shows a part of. */
export const SectionHeader = ({ title, imageUrl, path, onPress }: Props) => (
  <Touchable {...linkTo(path)} onPress={onPress} style={styles.header}>
    {imageUrl ? <Picture source={imageUrl} width={28} height={28} /> : null}
    <Text
      variant="headlineSmall"
      numberOfLines={1}
      flexShrink={1}
      marginLeft={imageUrl ? "s12" : undefined}
      marginRight="s12"
    >
      {title}
    </Text>
    <Box width={28} height={28} borderRadius="r16" backgroundColor="gray6" alignItems="center" justifyContent="center">
      <SmallChevronRightIcon />
    </Box>
  </Touchable>
);

const styles = StyleSheet.create({
  header: { alignSelf: "flex-start", maxWidth: "100%", flexDirection: "row", alignItems: "center" },
});
