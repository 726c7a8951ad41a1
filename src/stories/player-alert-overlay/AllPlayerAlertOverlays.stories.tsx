/*
 * Puts the single-player and two-player overlays on one padded, centred page. Both come from the
 * variants module, which is handed over whole, so the args are kept in one place.
 */
import { View } from "react-native";
import { common } from "../../design/tokens/common";
import { PlayerAlertOverlay } from "../../picks/slip/PlayerAlertOverlay";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./PlayerAlertOverlay.stories";

export default { title: "Components/PlayerAlertOverlay" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(variants, PlayerAlertOverlay);

export const AllPlayerAlertOverlays = () => (
  <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>
);
