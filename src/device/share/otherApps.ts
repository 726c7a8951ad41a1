/**
 * The apps that this one hands something to. Phones say that an app isn't there unless its name was declared: the builds'
 * projects declare these.
 */
export const otherApps = {
  instagram: { packageName: "com.instagram.android", scheme: "instagram" },
  twitter: { packageName: "com.twitter.android", scheme: "twitter" },
  facebook: { packageName: "com.facebook.orca", scheme: "fb-messenger" },
} as const;
