import { phone } from "../simulatedPhone/phone";
import { getBuildInfo as getPageInfo } from "./buildInfo.web";
import type { BuildInfo } from "./types";

export const getBuildInfo = (): BuildInfo => ({ ...getPageInfo(), env: phone.get().builtFor });
