export const product_switch = {
  betting: {
    description: "With Kivo Sportsbook, bet on your favorite teams and players across a wide variety of markets.",
    title: "Sportsbook",
  },
  pickem: {
    description: "With Kivo Picks, choose 2 or more players and make your picks to win up to 1000x your entry.",
    title: "Fantasy - Kivo Picks",
  },
  select_game_mode: "Select a game mode",
  select_wallet: "Select a wallet",
  select_wallet_additional_description: "Kivo Picks and Sportsbook wallets do not share the same funds.",
} as const;
