import { navigate } from "../../../frame/navigation/navigationRef";

/** Leads to the players that can be picked, which closes the slip. */
export const openLobby = () => navigate("PickemHome", { screen: "Lobby", params: { screen: "LobbyScreen" } });
