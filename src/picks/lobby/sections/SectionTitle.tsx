import { Text } from "../../../design/primitives/Text";

/** What a section shows, in the state's words. */
export const SectionTitle = ({ title }: { title: string }) =>
  title ? (
    <Text variant="headlineSmall" role="heading" paddingHorizontal="s16" paddingBottom="s12">
      {title}
    </Text>
  ) : null;
