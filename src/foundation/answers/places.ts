import { anything, ifReadable, listOf, listOfReadable, orElse, record, text } from "../rest/shape";

const types = listOfReadable(text);

/** GET /maps/api/geocode/json, best match first */
export const GeocodeSchema = record({
  results: listOf(ifReadable(record({ address_components: listOfReadable(record({ short_name: text, types })) }))),
});

/** POST /place/autocomplete/json */
export const PredictionsSchema = record({
  predictions: orElse(listOfReadable(record({ description: text, place_id: text })), []),
});

/** POST /place/details/json */
export const PlaceSchema = record({
  result: record({ address_components: listOfReadable(record({ long_name: text, types })) }),
});

/** GET /us/:zip */
export const ZipCodeSchema = record({ places: orElse(listOf(anything), []) });
