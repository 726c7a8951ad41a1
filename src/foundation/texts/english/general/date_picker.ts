export const date_picker = {
  choose_a_date: "Choose a date",
  choose_a_date_or_date_range: "Choose a date or date range",
  clear_selection: "Clear Selection",
  day: "Day",
  month: "Month",
  year: "Year",
} as const;
