export const replace_pick_modal = {
  current_pick: "Current pick",
  keep_current_pick: "Keep current pick",
  make_only_one_pick: "You've already made a pick for {{player}} and can only make one pick per player",
  new_pick: "New pick",
  one_pick_per_player: "Only one pick per player",
  replace_with_new_pick: "Replace with new pick",
} as const;
