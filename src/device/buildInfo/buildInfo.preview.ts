export { getBuildInfo } from "./buildInfo.web";
