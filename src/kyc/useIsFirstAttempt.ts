import { failedKycCountSelector, useAuthUserConfig } from "../session/account/userConfig";

/** Whether no check of the user's identity has failed yet. So it seems until the service has answered. */
export const useIsFirstAttempt = () => !useAuthUserConfig({ select: failedKycCountSelector }).data;
