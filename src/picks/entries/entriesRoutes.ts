import { loadScreen, route } from "../../frame/navigation/routes";
import { stack } from "../../frame/navigation/stack";
import { transitions } from "../../frame/navigation/transitions";
import type { EventV2 } from "../../sports/fantasy/events";
import { cancelEntryScreen } from "../cancelling/cancelEntryRoute";
import { entryScreen } from "../entryScreen/entryRoute";

export const entriesRoutes = {
  EntryScreen: route<{ id: string }>({
    access: "users",
    screen: entryScreen,
    options: transitions.slideUp,
    link: { path: "picks/entry", params: { id: "text" }, inAddress: { id: String } },
  }),
  CancelEntry: route<{ entryId: string; events?: readonly EventV2[] }>({
    access: "users",
    screen: cancelEntryScreen,
    options: transitions.slideUpOnIos,
    link: "picks/cancel-entry",
    isClosedToLinks: true,
  }),
  EntryShare: route<{ id: string }>({
    access: "users",
    screen: loadScreen(() => import("../sharing/EntryShareScreen")),
    options: transitions.slideUp,
    link: { path: "picks/entry-share", params: { id: "text" }, inAddress: { id: String } },
  }),
};

const entriesStackRoutes = {
  EntriesScreen: route({
    access: "users",
    screen: loadScreen(() => import("../entriesList/EntriesTopTabBarScreen")),
  }),
};

export const entriesTabs = { Entries: stack(entriesStackRoutes) };
