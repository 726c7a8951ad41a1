export { showAlert } from "./alert.web";
