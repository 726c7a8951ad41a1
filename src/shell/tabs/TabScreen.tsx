import { useNavigationState, useRoute } from "@react-navigation/native";
import type { PropsWithChildren } from "react";
import { InertUnlessFocused } from "../../design/screen/InertUnlessFocused";
import { ScreenBoundary } from "../../frame/navigation/ScreenBoundary";
import { CoveredScreen } from "../navigation/CoveredScreen";

/** What stands around every tab's screen. One that isn't chosen rests, and is as it was when it shows again. */
export function TabScreen({ children }: PropsWithChildren) {
  const { key } = useRoute();
  const isCovered = useNavigationState(({ routes, index }) => routes[index]?.key !== key);
  return (
    <CoveredScreen isCovered={isCovered}>
      <InertUnlessFocused>
        <ScreenBoundary>{children}</ScreenBoundary>
      </InertUnlessFocused>
    </CoveredScreen>
  );
}
