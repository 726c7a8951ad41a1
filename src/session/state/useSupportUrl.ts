import { URLS } from "../../foundation/config/urls";
import { productText } from "./flagsAndTexts";
import { useJurisdictionStore } from "./jurisdictionStore";

/** Returns the URL of the help centre. A state can have its own. */
export const useSupportUrl = () => useJurisdictionStore(productText("URLS", "SUPPORT_URL")) || URLS.SUPPORT_URL;
