export const self_exclusion = {
  exclusion_confirmation:
    "Once confirmed, you will not be able to login to your account for the entire {{duration}} period you've chosen. Please contact Customer Support should you want your funds returned.",
  lifetime: "Life time",
  not_confirmed: "We can't confirm that your account is locked. Please try again.",
  please_enter_a_valid_ssn: "Please enter a valid SSN",
  select_time_period: "Select time period",
  self_exclude: "Self Exclude",
  self_exclusion: "self exclusion",
  timeout: "timeout",
  id_pair_desc: "Exclude across fantasy operators, see participating operators  <1><0>here</0></1>.",
} as const;
