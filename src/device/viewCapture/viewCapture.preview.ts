// The simulated phone runs in a browser, so it captures views like one.
export { appendPicture, captureViewShot, releasePicture } from "./viewCapture.web";
