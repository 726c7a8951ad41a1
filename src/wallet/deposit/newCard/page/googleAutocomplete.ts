/**
 * Suggests addresses while the user types. Does nothing if the places script can't be loaded. This is the end of a longer script,
 * which defines `byId`, `post`, the fields (`street`, `zip`) and the functions that change them.
 */
export const googleAutocomplete = `
const suggestions = byId("suggestions");
let places;
let debounceTimer;
let selectedPlaceId;

const readAddress = () => [street.value, selectedStateValue, zip.value].join();

function getPlaces() {
  const api = window.google?.maps?.places;
  places ??= api && {
    predictions: new api.AutocompleteService(),
    details: new api.PlacesService(suggestions),
    sessionToken: new api.AutocompleteSessionToken(),
    isOk: (status) => status === api.PlacesServiceStatus.OK,
  };
  return places;
}

function showSuggestions(found) {
  suggestions.replaceChildren(
    ...found.map((prediction) => {
      const button = document.createElement("button");
      button.type = "button";
      button.textContent = prediction.description;
      button.onclick = () => selectPlace(prediction.place_id);
      const item = document.createElement("li");
      item.append(button);
      return item;
    }),
  );
  suggestions.hidden = !found.length;
  const { top, bottom } = suggestions.getBoundingClientRect();
  // Moves the end of the list to 50 pixels above the window's lower edge.
  if (found.length && (top < 0 || bottom > innerHeight))
    scrollBy({ top: bottom - innerHeight + 50, behavior: "smooth" });
}

function requestPredictions() {
  const input = street.value;
  if (!input) return showSuggestions([]);
  const { predictions, sessionToken, isOk } = getPlaces() ?? {};
  const request = { input, componentRestrictions: { country: "us" }, sessionToken };
  predictions?.getPlacePredictions(request, (found, status) => {
    // A slow response may belong to an older text.
    if (isOk(status) && street.value === input) showSuggestions(found);
  });
}

function selectPlace(placeId) {
  clearTimeout(debounceTimer);
  selectedPlaceId = placeId;
  const addressBefore = readAddress();
  const { details, sessionToken, isOk } = getPlaces();
  details.getDetails({ placeId, fields: ["address_components"], sessionToken }, (place, status) => {
    // What the user has typed or selected since then counts more.
    if (!isOk(status) || placeId !== selectedPlaceId || readAddress() !== addressBefore) return;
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
  clearTimeout(debounceTimer);
  debounceTimer = setTimeout(requestPredictions, 800);
});
// A click on one of the suggestions closes the list, too.
addEventListener("click", ({ target }) => {
  if (target !== street && target !== suggestions) suggestions.hidden = true;
});
addEventListener("focusin", ({ target }) => {
  if (target !== street && !suggestions.contains(target)) suggestions.hidden = true;
});
`;
