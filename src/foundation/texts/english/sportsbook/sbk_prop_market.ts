export const sbk_prop_market = {
  line_value: "{{line|milestone_yards|milestone, selectFirst}}",
} as const;
