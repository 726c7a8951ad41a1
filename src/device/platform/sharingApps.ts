/** The apps that this one shares to. Phones report only declared apps as installed, so the builds' projects declare these. */
export const sharingApps = {
  instagram: { packageName: "com.instagram.android", scheme: "instagram" },
  twitter: { packageName: "com.twitter.android", scheme: "twitter" },
  facebook: { packageName: "com.facebook.orca", scheme: "fb-messenger" }, // its Messenger
} as const;
