// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the dollar sign belongs to the text.

export const p2p = {
  all_to_win: "All {{betslipLength}} correct to win",
  at_least_ranges: "At least {{lowRange}} of {{highRange}} correct to win",
  credited_back: "Credited back",
  experience: "Exp: ",
  get_first_place: "Get 1st place or get all {{betslipLength}} correct to win",
  gotIt: "Got it",
  leaderboards: "Leaderboards",
  max_entry_amount_exceeded: "Max entry amount exceeded",
  max_entry_amount_exceeded_description:
    "Due to updated peer-to-peer entry limits, we couldn't place your full entry amount. We've placed your entry for ${{placedEntryAmount}} and credited ${{creditedBack}} back to your account.",
  placed_entry_amount: "Placed entry amount",
  view_leaderboard: "View leaderboard",
  you: "You",
} as const;
