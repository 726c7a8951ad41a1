/** The product of a wallet, a configuration, a screen or an analytics event. */
export const Product = { Pickem: "pickem", Sportsbook: "betting", None: "none" } as const;

export type Product = (typeof Product)[keyof typeof Product];
