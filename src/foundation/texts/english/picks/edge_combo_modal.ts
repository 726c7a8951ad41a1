export const edge_combo_modal = {
  add: "Add Edge Combo",
  always_make_edge_combo: "Always make an Edge Combo",
  checkbox_description: "This can be changed in your settings",
  keep: "Keep",
  replace: "Replace with",
  subtitle:
    "Edge Combos are the combination of two correlated players that create an advantage which results in your multiplier not increasing as much as a regular pick.",
  title: "Edge Combo",
} as const;
