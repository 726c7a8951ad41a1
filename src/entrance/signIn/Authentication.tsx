import { isWeb } from "../../device/platform/platform";
import { BrowserAuthentication } from "./BrowserAuthentication";
import { PhoneAuthentication } from "./PhoneAuthentication";

/** Signing in and registering, on the identity server's own pages. */
export const Authentication = isWeb ? BrowserAuthentication : PhoneAuthentication;
