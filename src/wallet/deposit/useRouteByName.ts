import { useNavigationState } from "@react-navigation/native";
import type { RouteName, Routes } from "../../frame/navigation/routes";

/** The first open route of that name beside the calling screen's own. */
export const useRouteByName = <Name extends RouteName>(name: Name) =>
  useNavigationState((state) => state.routes.find((route) => route.name === name)) as
    | { params?: Routes[Name] }
    | undefined;
