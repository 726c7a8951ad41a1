import { planned } from "../../frame/navigation/planned";
import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import type { EventV2 } from "../../sports/fantasy/events";

export const entriesRoutes = {
  EntryScreen: route<{ id: string }>({
    access: "users",
    screen: planned("One entry with its live picks"),
    options: transitions.slideUp,
    link: { path: "picks/entry", parse: { id: String } },
  }),
  CancelEntry: route<{ entryId: string; events?: readonly EventV2[] }>({
    access: "users",
    screen: loadScreen(() => import("../cancelling/CancelEntryScreen")),
    options: transitions.slideUpOnIos,
    link: "picks/cancel-entry",
    isClosedToLinks: true,
  }),
  EntryShare: route<{ id: string }>({
    access: "users",
    screen: planned("Sharing an entry"),
    options: transitions.slideUp,
    link: { path: "picks/entry-share", parse: { id: String } },
  }),
};

export const entriesTabs = { Entries: route({ access: "users", screen: planned("Your entries") }) };
