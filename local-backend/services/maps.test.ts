import { startBackend } from "../testing/backend.ts";

const { testRequests } = startBackend("maps");

const place = "components=country:us&sessiontoken=s1&key=k1";

testRequests(
  {
    geocode: {
      ask: "GET /services/maps/maps/api/geocode/json?latlng=39.74,-104.99&key=k1",
      gives: { results: [{ address_components: [{ short_name: "CO" }, { short_name: "US" }] }] },
    },
    predictions: {
      ask: `POST /services/maps/maps/api/place/autocomplete/json?input=12%20Main&${place}`,
      gives: { predictions: [{ description: "12 Main St, Newark, NJ, USA", place_id: "main" }] },
    },
    place: {
      ask: `POST /services/places/details?place_id=main&${place}`,
      gives: { result: { address_components: [{ long_name: "12", types: ["street_number"] }] } },
    },
    zip: { ask: "GET /services/zip/us/07102", gives: { places: [{}] } },
  },
  [
    [
      "maps.geocode",
      "abroad",
      "geocode",
      200,
      { results: [{ address_components: [{ short_name: "ON" }, { short_name: "CA" }] }] },
    ],
    ["maps.zip", "unknown", "zip", 404],
  ],
);
