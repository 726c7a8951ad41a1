export const event_details_sbk = {
  got_it: "Got It",
  sgc_description:
    "Same Game Combos let you combine two or more bets from a single game. With a Same Game Combo you will have the potential to score a larger payout than if you placed each bet individually. To make it easier we have enabled all markets.",
  sgc_info: "All markets can be combined in this event. <1><0>Learn more</0></1>.",
  sgc_title: "Same Game Combo (SGC)",
} as const;
