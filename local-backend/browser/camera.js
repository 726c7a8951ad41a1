// Plays the scan of an ID: it shows what the camera sees, and without one nothing can be scanned.
const status = document.querySelector("[role=status]");

function offerEnds(text) {
  status.textContent = `${text} Choose how the scan ends.`;
  for (const end of document.querySelectorAll("[data-end]")) end.style.visibility = "visible";
}

navigator.mediaDevices.getUserMedia({ video: true }).then(
  (picture) => {
    document.querySelector("video").srcObject = picture;
    offerEnds("Nothing is kept.");
  },
  ({ name }) => {
    if (name === "NotAllowedError") status.textContent = "This page may not use the camera.";
    else offerEnds("There is no camera.");
  },
);
