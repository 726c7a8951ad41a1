/** Suggests addresses while the user types. Does nothing if the places script can't be loaded. */
export const googleAutocomplete = `
const suggestions = byId("suggestions");
let places;
let pause;

function usePlaces() {
  const kit = window.google?.maps?.places;
  places ??= kit && {
    predictions: new kit.AutocompleteService(),
    details: new kit.PlacesService(suggestions),
    sessionToken: new kit.AutocompleteSessionToken(),
    isFine: (status) => status === kit.PlacesServiceStatus.OK,
  };
  return places;
}

function suggest(found) {
  suggestions.replaceChildren(
    ...found.map((prediction) => {
      const button = document.createElement("button");
      button.type = "button";
      button.textContent = prediction.description;
      button.onclick = () => providePort(prediction.place_id);
      const item = document.createElement("li");
      item.append(button);
      return item;
    }),
  );
  suggestions.hidden = !found.length;
  const { top, bottom } = suggestions.getBoundingClientRect();
  if (found.length && (top < 0 || bottom > innerHeight))
    scrollBy({ top: bottom - innerHeight + 50, behavior: "smooth" });
}

function askForPredictions() {
  const input = street.value;
  if (!input) return suggest([]);
  const { predictions, sessionToken, isFine } = usePlaces() ?? {};
  const request = { input, componentRestrictions: { country: "us" }, sessionToken };
  predictions?.getPlacePredictions(request, (found, status) => {
    // A slow answer may belong to an older text.
    if (isFine(status) && street.value === input) suggest(found);
  });
}

function providePort(placeId) {
  clearTimeout(pause);
  const { details, sessionToken, isFine } = usePlaces();
  details.getDetails({ placeId, fields: ["address_components"], sessionToken }, (place, status) => {
    if (!isFine(status)) return;
    const part = Object.fromEntries(place.address_components.map((component) => [component.types[0], component]));
    const region = part.administrative_area_level_1;
    street.value = [part.street_number?.long_name, part.route?.short_name].filter(Boolean).join(" ");
    zip.value = part.postal_code?.short_name ?? "";
    chooseState(region?.short_name ?? "", region?.long_name ?? "");
    for (const name of ["street", "state", "zip"]) hideError(name);
    if (region) post("state", region.short_name);
  });
}

street.addEventListener("input", () => {
  clearTimeout(pause);
  pause = setTimeout(askForPredictions, 800);
});
addEventListener("click", ({ target }) => {
  if (target !== street && target !== suggestions) suggestions.hidden = true;
});
addEventListener("focusin", ({ target }) => {
  if (target !== street && !suggestions.contains(target)) suggestions.hidden = true;
});
`;
