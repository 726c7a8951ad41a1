export { appendPicture, captureViewShot, releasePicture } from "./viewCapture.web";
