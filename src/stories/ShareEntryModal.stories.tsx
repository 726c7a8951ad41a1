import { Box } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { ShareEntryProvider, useShareEntry } from "../picks/sharing/shareEntry";
import type { Decorator, StoryFile } from "./story";

const Provider: Decorator = (Story, { args }) => (
  <ShareEntryProvider>
    <Story {...args} />
  </ShareEntryProvider>
);

export default {
  title: "Components/ShareEntryModal",
  decorators: [Provider],
  parameters: { layout: "fullscreen" },
} satisfies StoryFile;

export function PrimaryShareEntryModal() {
  const { showShareEntryModal } = useShareEntry();
  return (
    <Box flex={1} padding="s16">
      <Button
        label="Show ShareEntryModal"
        onPress={() => showShareEntryModal({ imageUri: "imageUri", link: "example.com/entry" })}
      />
    </Box>
  );
}
