export const prebuilt_lineup = {
  add_pick_lineup: "Add {{value}}-pick lineup",
  added: "Added",
  presented_by: "Presented by",
  see_all_picks: "See all picks",
  see_less_picks: "See less picks",
} as const;
