import type { AddressComponent, PlacesApi, Prediction } from "./providerTypes";

declare const window: { google?: { maps?: { places?: PlacesApi } } };

export type AddressForm = {
  street: HTMLInputElement;
  /** Returns the address as a text, to notice changes. */
  readAddress: () => string;
  fillInAddress: (address: { street: string; state?: AddressComponent; zip: string }) => void;
};

/** Suggests addresses while the user types. Does nothing if the places script can't be loaded. */
export const googleAutocomplete = String(({ street, readAddress, fillInAddress }: AddressForm) => {
  const suggestions = document.getElementById("suggestions") as HTMLElement;
  const createPlaces = (api: PlacesApi) => ({
    predictions: new api.AutocompleteService(),
    details: new api.PlacesService(suggestions),
    sessionToken: new api.AutocompleteSessionToken(),
    isOk: (status: string) => status === api.PlacesServiceStatus.OK,
  });
  let places: ReturnType<typeof createPlaces> | undefined;
  let debounceTimer: ReturnType<typeof setTimeout> | undefined;
  let selectedPlaceId: string | undefined;

  function getPlaces() {
    const api = window.google?.maps?.places;
    places ??= api && createPlaces(api);
    return places;
  }

  function showSuggestions(found: Prediction[]) {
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
    const api = getPlaces();
    const request = { input, componentRestrictions: { country: "us" }, sessionToken: api?.sessionToken };
    api?.predictions.getPlacePredictions(request, (found, status) => {
      // A slow response may belong to an older text.
      if (api.isOk(status) && street.value === input) showSuggestions(found);
    });
  }

  function selectPlace(placeId: string) {
    clearTimeout(debounceTimer);
    selectedPlaceId = placeId;
    const addressBefore = readAddress();
    const api = getPlaces();
    const request = { placeId, fields: ["address_components"], sessionToken: api?.sessionToken };
    api?.details.getDetails(request, (place, status) => {
      // What the user has typed or selected since then counts more.
      if (!api.isOk(status) || placeId !== selectedPlaceId || readAddress() !== addressBefore) return;
      const part = Object.fromEntries(place.address_components.map((component) => [component.types[0], component]));
      fillInAddress({
        street: [part.street_number?.long_name, part.route?.short_name].filter(Boolean).join(" "),
        state: part.administrative_area_level_1,
        zip: part.postal_code?.short_name ?? "",
      });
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
    if (target !== street && !suggestions.contains(target as Node)) suggestions.hidden = true;
  });
});
