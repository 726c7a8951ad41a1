import { loadScreen, route } from "../../frame/navigation/routes";

export const eventRoute = route<{ eventId: string; leagueId?: string; isSgpEnabled?: boolean }>({
  screen: loadScreen(() => import("./EventDetailsScreen")),
  link: { path: "sbk/event/:eventId", isWebOnly: true },
});
