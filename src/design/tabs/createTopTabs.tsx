export * from "./topTabs";
