import registerRootComponent from "expo/src/launch/registerRootComponent";
import type { ComponentType } from "react";
import { whenIdle } from "../foundation/effects/scheduling";

/** Deletes the photos of an ID scan that never ended. Phones may close the app while the camera is open. */
const deleteOldPhotos = () => import("../device/camera/camera").then(({ camera }) => camera.deletePhotos());

/** Renders the app at once. Until it has rendered, phones show the system's splash screen. */
export function renderRoot(Root: ComponentType) {
  registerRootComponent(Root);
  whenIdle(deleteOldPhotos, 3000);
}
