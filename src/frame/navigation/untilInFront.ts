import type { NavigationProp } from "@react-navigation/native";
import { untilActive } from "../../foundation/effects/resumeEffects";
import type { Routes } from "./routes";

/**
 * Waits until the user sees the calling screen: a link may have covered it with another payment, over which nothing should
 * open. For a screen that is gone by then it waits for ever.
 */
export async function untilInFront(navigation: Pick<NavigationProp<Routes>, "isFocused" | "addListener">) {
  await untilActive();
  if (navigation.isFocused()) return;
  await new Promise<void>((resolve) => {
    const stop = navigation.addListener("focus", () => {
      stop();
      resolve();
    });
  });
}
