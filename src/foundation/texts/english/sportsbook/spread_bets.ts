export const spread_bets = {
  example: "Example:",
  half: "A half spread is a bet on the <0>margin of victory or defeat in one half</0> of a game. The <0>favorite</0>, marked with “-”, must <0>win that half by more</0> than the number shown. The <0>underdog</0>, marked with “+”, wins when it <0>wins that half outright or loses it by fewer</0>. <0>Only the score of that half counts</0>, not the result of the full game.",
  half_favorite: "<0>Los Angeles 1st Half at -3.5</0>: Los Angeles must <0>lead by 4 or more</0> at halftime.",
  half_underdog: "<0>Chicago 1st Half at +3.5</0>: Chicago must <0>lead at halftime, or trail by 3 or fewer</0>.",
  match:
    "A spread bet is a bet on the <0>margin of victory or defeat</0>. The <0>favorite</0>, marked with “-”, must <0>win by more</0> than the number shown. The <0>underdog</0>, marked with “+”, wins when it <0>wins outright or loses by less</0>.",
  match_favorite: "<0>Los Angeles at -6.5</0>: Los Angeles must <0>win by 7 or more</0>.",
  match_refund:
    "When the spread is a whole number (for example -7 or +7) and the game ends on exactly that margin, your bet is refunded.",
  match_underdog: "<0>Chicago at +6.5</0>: Chicago must <0>win outright, or lose by 6 or fewer</0>.",
  period:
    "This spread is a bet on the <0>margin of victory or defeat in one {{period}}</0> of a game. The <0>favorite</0>, marked with “-”, must <0>win that {{period}} by more</0> than the number shown. The <0>underdog</0>, marked with “+”, wins when it <0>wins that {{period}} outright or loses it by fewer</0>. <0>Only the score of that {{period}} counts</0>, not the result of the full game.",
  period_favorite:
    "<0>Los Angeles 2nd {{Period}} at -3.5</0>: Los Angeles must <0>lead by 4 or more</0> on the scores of that {{period}}.",
  period_underdog:
    "<0>Chicago 2nd {{Period}} at +3.5</0>: Chicago must <0>win, or trail by 3 or fewer</0>, on the scores of that {{period}}.",
  three_way:
    "A spread bet is a bet on the <0>margin of victory or defeat</0>. This variation has <0>3 options</0> to bet on. The <0>favorite</0>, marked with “-”, must <0>win by more</0> than the number shown. The <0>underdog</0>, marked with “+”, wins when it <0>wins outright or loses by less</0>. The <0>tie</0> wins when the result lands <0>exactly on the number</0>.",
  three_way_favorite: "<0>Los Angeles at -6</0>: Los Angeles must <0>win by 7 or more points</0>.",
  three_way_tie: "<0>Tie at 6</0>: Los Angeles must <0>win by exactly 6 points</0>.",
  three_way_underdog: "<0>Chicago at +6</0>: Chicago must <0>win outright, or lose by 5 or fewer points</0>.",
} as const;
