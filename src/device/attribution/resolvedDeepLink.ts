/** A link of the service, resolved to what its campaign means by it. */
export type ResolvedDeepLink = { deepLinkStatus: string; data?: Record<string, unknown> };
