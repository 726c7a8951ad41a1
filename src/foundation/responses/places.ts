import { anything, listOf, listOfValid, record, text, undefinedIfInvalid, withDefault } from "../rest/schema";

const types = listOfValid(text);

/** GET /maps/api/geocode/json, best match first. An invalid one becomes undefined, so that the next doesn't count as the best. */
export const GeocodeSchema = record({
  results: listOf(undefinedIfInvalid(record({ address_components: listOfValid(record({ short_name: text, types })) }))),
});

/** POST /place/autocomplete/json */
export const PredictionsSchema = record({
  predictions: withDefault(listOfValid(record({ description: text, place_id: text })), []),
});

/** POST /place/details/json */
export const PlaceSchema = record({
  result: record({ address_components: listOfValid(record({ long_name: text, types })) }),
});

/** GET /us/:zip */
export const ZipCodeSchema = record({ places: withDefault(listOf(anything), []) });
