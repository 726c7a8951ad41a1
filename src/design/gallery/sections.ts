import type { ComponentType } from "react";
import { loadLater } from "../../foundation/loadLater";

/** One entry an area: a plain component that shows the area's pieces in their states. */
export type GallerySections = Record<string, ComponentType>;

export const gallerySections: GallerySections = {
  text: loadLater(() => import("./TextSection")),
  colors: loadLater(() => import("./ColorSection")),
  buttons: loadLater(() => import("./ButtonSection")),
  icons: loadLater(() => import("./IconSection")),
  small: loadLater(() => import("./SmallSection")),
  loading: loadLater(() => import("./LoadingSection")),
  screen: loadLater(() => import("./ScreenSection")),
  stickyTabs: loadLater(() => import("./StickyTabsSection")),
  tabBars: loadLater(() => import("./TabBarSection")),
  disclosure: loadLater(() => import("./DisclosureSection")),
  richText: loadLater(() => import("./RichTextSection")),
  sheets: loadLater(() => import("./SheetSection")),
  window: loadLater(() => import("./WindowSection")),
  alerts: loadLater(() => import("./AlertSection")),
  inputs: loadLater(() => import("./InputSection")),
  choices: loadLater(() => import("./ChoiceSection")),
  numberPad: loadLater(() => import("./NumberPadSection")),
  calendar: loadLater(() => import("./CalendarSection")),
};
