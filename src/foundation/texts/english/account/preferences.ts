export const preferences = {
  accept_all_multiplier: "Accept all multiplier changes",
  accept_only_higher_mutiplier: "Accept higher multiplier changes",
  always_accept_projection_changes: "Always accept projection changes",
  classic_mode: "Switch on Classic Mode (American Odds)",
  gameplay: "Gameplay",
  preferences: "Preferences",
  preferences_title: "Change your playing preferences",
} as const;
