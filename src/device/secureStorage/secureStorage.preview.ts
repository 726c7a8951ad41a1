export { secureStorage } from "./secureStorage.web";
