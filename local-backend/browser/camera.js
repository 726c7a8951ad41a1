// Simulates the scan of an ID: shows the camera's picture, and buttons for the possible outcomes. Without the
// permission to use the camera, the user can only leave.
const status = document.querySelector("[role=status]");

function showOutcomeButtons(text) {
  status.textContent = `${text} Choose how the scan ends.`;
  for (const button of document.querySelectorAll("[data-outcome]")) button.style.visibility = "visible";
}

navigator.mediaDevices.getUserMedia({ video: true }).then(
  (picture) => {
    document.querySelector("video").srcObject = picture;
    showOutcomeButtons("Nothing is kept.");
  },
  ({ name }) => {
    if (name === "NotAllowedError") status.textContent = "This page may not use the camera.";
    else showOutcomeButtons("There is no camera.");
  },
);
