import type { NavigationProp } from "@react-navigation/native";
import { untilActive } from "../../foundation/effects/resumeEffects";
import type { Routes } from "./routes";

/**
 * Waits until the calling screen is focused: a link may have covered it with another payment, and nothing should open
 * over that. If the screen has unmounted, it waits forever.
 */
export async function waitForFocus(navigation: Pick<NavigationProp<Routes>, "isFocused" | "addListener">) {
  await untilActive();
  if (navigation.isFocused()) return;
  await new Promise<void>((resolve) => {
    const stop = navigation.addListener("focus", () => {
      stop();
      resolve();
    });
  });
}
