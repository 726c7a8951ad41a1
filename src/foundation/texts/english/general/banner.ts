export const banner = {
  open: "Open",
  text: "Get our app for the best experience",
} as const;
