import { Text } from "../../../design/primitives/Text";

/** A section's title, which the state configures. */
export const SectionTitle = ({ title }: { title: string }) =>
  title ? (
    <Text variant="headlineSmall" role="heading" paddingHorizontal="s16" paddingBottom="s12">
      {title}
    </Text>
  ) : null;
