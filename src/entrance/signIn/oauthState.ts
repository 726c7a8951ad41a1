/** Phones show the identity server's page in the app, and accept no code from elsewhere. */
export const addOAuthState = (url: string, _isRetry: boolean) => url;
export const checkOAuthState = (_oauthState?: string): "use the code" | "sign in again" | "give up" => "use the code";
