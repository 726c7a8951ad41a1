import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { useBackHandler } from "../design/screen/useBackHandler";

/** Takes Android's back button while the calling screen is in front. An iPhone's swipe would pass it by, so there is none. */
export function useOwnWayBack(goBack: (() => void) | undefined) {
  const navigation = useNavigation();
  const hasOwnWay = goBack !== undefined;
  useEffect(() => navigation.setOptions({ gestureEnabled: hasOwnWay ? false : undefined }), [navigation, hasOwnWay]);

  useBackHandler(goBack);
}
