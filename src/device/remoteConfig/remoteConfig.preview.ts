export { remoteConfig } from "./remoteConfig.web";
