import { loadScreen, route } from "../../frame/navigation/routes";

export const eventRoute = route<{ eventId: string; leagueId?: string; isSgpEnabled: boolean }>({
  access: "users",
  screen: loadScreen(() => import("./EventDetailsScreen")),
});
