export const pickem_entries = {
  empty_list_details: "You currently have no {{section}} entries. When you do they will appear here.",
  empty_list_title: "No {{section}} entries",
  my_entries: "My Entries",
  tied_value: "Tied ({{value}})",
  revived: "Revived",
} as const;
