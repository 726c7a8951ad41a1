export const restricted_combo_modal = {
  keep: "Keep",
  replace: "Replace with",
  title: "Restricted combination",
} as const;
