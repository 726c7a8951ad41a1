import { URLS } from "../../foundation/config/urls";
import { productText } from "./flagsAndTexts";
import { useJurisdictionStore } from "./jurisdictionStore";

/** The help centre: the state's own where it names one. */
export const useSupportUrl = () => useJurisdictionStore(productText("URLS", "SUPPORT_URL")) || URLS.SUPPORT_URL;
