import { Text } from "../../../design/primitives/Text";

export const SectionTitle = ({ title }: { title: string }) =>
  title ? (
    <Text variant="headlineSmall" role="heading" paddingHorizontal="s16" paddingBottom="s12">
      {title}
    </Text>
  ) : null;
