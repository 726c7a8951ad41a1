import { beginPress, endPress, isSecondPress } from "./secondPress";

/** Browsers click without a finger for keyboards and screen readers, and count by themselves how often a mouse clicks. */
export function holdBackSecondClicks() {
  let isMouse = false;
  const begin = ({ clientX, clientY, pointerType }: PointerEvent) => {
    isMouse = pointerType === "mouse";
    beginPress(clientX, clientY);
  };
  const holdBack = (event: MouseEvent) => {
    if (!isSecondPress() || event.detail < (isMouse ? 2 : 1)) return;
    event.stopPropagation();
    event.preventDefault();
  };
  document.addEventListener("pointerdown", begin, true);
  document.addEventListener("pointerup", ({ clientX, clientY }) => endPress(clientX, clientY), true);
  document.addEventListener("click", holdBack, true);
}
