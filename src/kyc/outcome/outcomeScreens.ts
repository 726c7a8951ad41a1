import { loadScreen } from "../../frame/navigation/routes";

export const verificationSuccessScreen = loadScreen(() => import("./VerificationSuccess"));
export const verificationFailedScreen = loadScreen(() => import("./VerificationFailed"));
