export { appendPicture, captureViewShot } from "./viewCapture.web";
