import { RefreshControl as PlatformRefreshControl, type RefreshControlProps } from "react-native";
import { designSystem } from "../tokens/designSystem";

/** Pull to refresh. Give it to a list or scroll view as `refreshControl`: a browser hears no `onRefresh` on the list. */
export const RefreshControl = (props: RefreshControlProps) => (
  <PlatformRefreshControl tintColor={designSystem.colors.white} {...props} />
);
