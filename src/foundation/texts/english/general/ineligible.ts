export const ineligible = {
  location: "Ineligible location",
  state_subtext:
    "It looks like you are in a state that does not allow game play for our products. If you think this is a mistake make sure to turn off VPNs and enable your phone location so we can accurately detect your state.",
  see_eligible_states: "See eligible states",
  country: "This App is not supported in your country",
  country_subtext:
    "You are attempting to access Kivo from a location where we do not operate. Kivo is available only in the US.",
} as const;
