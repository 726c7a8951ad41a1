export * from "./outcomeIcons";
