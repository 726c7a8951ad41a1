export const year_end_statement = {
  amount_deposited: "Amount deposited",
  amount_played: "Amount played",
  amount_withdrawn: "Amount withdrawn",
  amount_won: "Amount won",
  balance_beginning: "Account balance at beginning of period",
  balance_end: "Account balance at end of period",
  total_number_of_bets: "Total number of bets",
  total_number_of_bets_won: "Total number of bets won",
  year_end_date_range: "Jan 2023 - Dec 2023",
  year_end_note: "*Amount does not include any bonus funds used",
  year_end_statement: "Year End Statement",
} as const;
