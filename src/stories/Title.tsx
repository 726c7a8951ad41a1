/*
 * Renders a caption in the medium title style, aligned left unless `alignCenter` is set.
 */
import { Text } from "../design/primitives/Text";

type Props = { text: string; alignCenter?: boolean };

/** A caption within a story. */
export const Title = ({ text, alignCenter = false }: Props) => (
  <Text variant="titleMedium" marginTop="s16" marginBottom="s4" textAlign={alignCenter ? "center" : "left"}>
    {text}
  </Text>
);
