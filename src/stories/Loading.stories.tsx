/*
 * Shows the loading indicator below some padding, without any args that could change it.
 */
import { Box } from "../design/primitives/Box";
import { Loading } from "../design/screen/Loading";
import type { StoryMeta } from "./story";

export default { title: "Components/Loading", component: Loading } satisfies StoryMeta<typeof Loading>;

export const BasicLoading = () => (
  <Box paddingTop="s24">
    <Loading />
  </Box>
);
