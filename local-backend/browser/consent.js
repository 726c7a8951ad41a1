// Stands in for the cookie-consent service: a floating button and a page with one choice.
(() => {
  const listeners = new Set();
  const centre = document.createElement("dialog");
  centre.innerHTML = `<form method="dialog"><p>This site only stores what it needs to run.</p><button>Save my choice</button></form>`;
  centre.onclose = () => {
    for (const listener of listeners) listener();
  };
  const button = document.createElement("button");
  button.id = "ot-sdk-btn-floating";
  button.textContent = "Cookies";
  button.style.cssText =
    "position:fixed;left:8px;bottom:96px;z-index:10;padding:8px 12px;border:0;border-radius:16px;background:#2F3038;color:#EDEFF3";

  window.OneTrust = {
    OnConsentChanged: (listener) => listeners.add(listener),
    ToggleInfoDisplay: () => (centre.open ? centre.close() : centre.showModal()),
  };
  button.onclick = window.OneTrust.ToggleInfoDisplay;
  document.body.append(centre, button);
  window.OptanonWrapper?.();
})();
