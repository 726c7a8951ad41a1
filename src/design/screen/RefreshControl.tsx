import { RefreshControl as PlatformRefreshControl, type RefreshControlProps } from "react-native";
import { designSystem } from "../tokens/designSystem";

/** Pass it to a list or scroll view as `refreshControl`: browsers ignore the list's own `onRefresh`. */
export const RefreshControl = (props: RefreshControlProps) => (
  <PlatformRefreshControl tintColor={designSystem.colors.white} {...props} />
);
