export const push_primer = {
  description: "Get notified about special offers like profit boosts, deposit matches, and other promos.",
  skip_for_now: "Skip for now",
  title: "ENABLE NOTIFICATIONS",
  turn_on_push_notifications: "Turn on push notifications",
} as const;
