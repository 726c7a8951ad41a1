/** An expired session changes nothing here. */
export const PUBLIC_ROUTES = [
  "Launch",
  "Login",
  "Register",
  "AllowLocation",
  "Splash",
  "IneligibleStateModal",
  "IneligibleLocationWeb",
];

/** Where a guest may stay. */
export const GUEST_ROUTES = [
  ...PUBLIC_ROUTES,
  "LobbyScreen",
  "PickemSportScreen",
  "FantasyPickSlip",
  "FeaturedLineupsScreen",
  "EntryInputAmount",
  "PickemSport-GAMES",
  "PickemSport-PLAYERS",
  "PickemSport-PROJECTIONS",
];
