/*
 * Puts the stories exported by StatusBadge.stories on one padded page, which is a story itself.
 * The whole module goes to generateAllStories as it loads, so a variant added there needs no
 * change here.
 */
import type { PropsWithChildren } from "react";
import { View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { StatusBadge } from "../../design/primitives/StatusBadge";
import { common } from "../../design/tokens/common";
import { defaultGetHeader, generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./StatusBadge.stories";

export default { title: "Components/StatusBadge" } satisfies StoryMeta;

/**
 * Must stay above the call that takes it, since a const can't be read before its line has run.
 */
const Centred = ({ children }: PropsWithChildren) => (
  <Box alignItems="center" justifyContent="center">
    {children}
  </Box>
);

const { storiesComponent } = generateAllStories(
  variants,
  StatusBadge,
  /* cellStyle */ undefined,
  defaultGetHeader,
  Centred,
);

export const AllStatusBadges = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
