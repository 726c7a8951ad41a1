/*
 * Offers a button that opens the share modal by a function call instead of rendering it. The story
 * has no modal element of its own, and the decorator puts `ModalsProvider` around it.
 */
import { Box } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { showShareEntryModal } from "../picks/sharing/shareSheet";
import { ModalsProvider } from "../shell/providers";
import type { Decorator, StoryMeta } from "./story";

const Provider: Decorator = (Story, { args }) => (
  <ModalsProvider>
    <Story {...args} />
  </ModalsProvider>
);

export default {
  title: "Components/ShareEntryModal",
  decorators: [Provider],
  parameters: { layout: "fullscreen" },
} satisfies StoryMeta;

export function PrimaryShareEntryModal() {
  return (
    <Box flex={1} padding="s16">
      <Button
        label="Show ShareEntryModal"
        onPress={() => showShareEntryModal({ imageUri: "imageUri", link: "example.com/entry" })}
      />
    </Box>
  );
}
