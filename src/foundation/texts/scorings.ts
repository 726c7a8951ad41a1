type ScoringSection = { name: string; points: { name: string; value: string }[] };

const football = [
  {
    name: "Offensive players",
    points: [
      { name: "Passing Yards", value: "1 point per 25 yards" },
      { name: "Passing Touchdowns", value: "4 points" },
      { name: "Passing Interceptions", value: "-2 points" },
      { name: "Rushing Yards", value: "1 point per 10 yards" },
      { name: "Rushing Touchdowns", value: "6 points" },
      { name: "Receptions", value: "1 point" },
      { name: "Receiving Yards", value: "1 point per 10 yards" },
      { name: "Receiving Touchdowns", value: "6 points" },
      { name: "2-Point Conversions", value: "2 points" },
      { name: "Fumbles Lost", value: "-2 points" },
      { name: "Fumble Recovered for a Touchdown", value: "6 points" },
    ],
  },
];

const basketball = [
  {
    name: "All players",
    points: [
      { name: "Three Point Field Goals", value: "3 points" },
      { name: "Two Point Field Goals", value: "2 points" },
      { name: "Free Throws Made", value: "1 point" },
      { name: "Rebounds", value: "1.2 points" },
      { name: "Assists", value: "1.5 points" },
      { name: "Blocked Shots", value: "3 points" },
      { name: "Steals", value: "3 points" },
      { name: "Turnovers", value: "-1 point" },
    ],
  },
];

/** The rules for fantasy points, by the league's code. */
export const scorings: { [league: string]: ScoringSection[] | undefined } = {
  CBB: basketball,
  CFB: [
    {
      name: "Offensive players",
      points: [
        { name: "Passing Yards", value: "1 point per 25 yards" },
        { name: "Passing Touchdowns", value: "4 points" },
        { name: "Passing Interceptions", value: "-2 points" },
        { name: "Rushing Yards", value: "1 point per 10 yards" },
        { name: "Rushing Touchdowns", value: "6 points" },
        { name: "Receiving Yards", value: "1 point per 10 yards" },
        { name: "Receiving Touchdowns", value: "6 points" },
      ],
    },
  ],
  MLB: [
    {
      name: "Hitting",
      points: [
        { name: "Singles", value: "3 points" },
        { name: "Doubles", value: "5 points" },
        { name: "Triples", value: "8 points" },
        { name: "Home Runs", value: "10 points" },
        { name: "Runs", value: "2 points" },
        { name: "Runs Batted In", value: "2 points" },
        { name: "Walks", value: "2 points" },
        { name: "Hit By Pitch", value: "2 points" },
        { name: "Stolen Bases", value: "5 points" },
      ],
    },
    {
      name: "Pitching",
      points: [
        { name: "Innings Pitched", value: "2.25 points (0.75 per out)" },
        { name: "Strikeout", value: "2 points" },
        { name: "Win", value: "4 points" },
        { name: "Earned Runs Allowed", value: "-2 points" },
        { name: "Hit Against", value: "-0.6 points" },
        { name: "Walk Against", value: "-0.6 points" },
        { name: "Hit Batsman", value: "-0.6 points" },
        { name: "Complete Game", value: "2.5 points" },
        { name: "Complete Game Shutout", value: "2.5 points" },
        { name: "No Hitter", value: "5 points" },
      ],
    },
  ],
  NBA: basketball,
  NFL: football,
  NHL: [
    {
      name: "Skaters",
      points: [
        { name: "Goals", value: "3 points" },
        { name: "Assists", value: "2 points" },
        { name: "Shots On Goal", value: "0.5 points" },
        { name: "Plus/Minus", value: "1 point" },
        { name: "Blocks", value: "0.5 points" },
        { name: "Power Play Goals/Assists", value: "0.5 points" },
        { name: "Short-Handed Goals/Assists", value: "0.5 points" },
        { name: "Shootout Goals", value: "0.2 points" },
      ],
    },
    {
      name: "Goalies",
      points: [
        { name: "Wins", value: "3 points" },
        { name: "Goals Against", value: "-1 point" },
        { name: "Saves", value: "0.2 points" },
        { name: "Shutouts", value: "2 points" },
      ],
    },
  ],
  // Golf and simulated games have no rules. Their sheet shows this placeholder.
  PGA: [{ name: "Simulation", points: [{ name: "Simulation", value: "0 points" }] }],
  SIMULATION: [{ name: "Simulation", points: [{ name: "Simulation", value: "0 points" }] }],
  UFC: [
    {
      name: "Moves",
      points: [
        { name: "Strikes", value: "0.2 points" },
        { name: "Significant Strikes", value: "0.2 points" },
        { name: "Control Time", value: "0.03 points/second" },
        { name: "Takedown", value: "5 points" },
        { name: "Reversal/Sweep", value: "5 points" },
        { name: "Knockdown", value: "10 points" },
      ],
    },
    {
      name: "Fight Conclusion Bonuses",
      points: [
        { name: "1st Round Win", value: "90 points" },
        { name: "2nd Round Win", value: "70 points" },
        { name: "3rd Round Win", value: "45 points" },
        { name: "4th Round Win", value: "40 points" },
        { name: "5th Round Win", value: "40 points" },
        { name: "Decision Win", value: "30 points" },
        { name: "Quick Win Bonus \n(First round win in 60 seconds or less)", value: "25 points" },
      ],
    },
  ],
};
