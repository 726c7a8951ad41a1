/** Keeps presses on the app's own links in the app, unless a key asks the browser for another tab or window. */
export const followOwnLinks = () =>
  document.addEventListener(
    "click",
    (event) => {
      const pressed = event.target instanceof Element ? event.target.closest("a[href], button, [role=button]") : null;
      const link = pressed?.closest("a[href]");
      if (!(link instanceof HTMLAnchorElement) || link.origin !== location.origin) return;
      if (pressed === link && (event.ctrlKey || event.metaKey || event.shiftKey)) event.stopPropagation();
      else event.preventDefault();
    },
    true,
  );
