export { tabStorage } from "./tabStorage.web";
