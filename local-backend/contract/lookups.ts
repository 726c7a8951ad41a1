import type { CreatedLinkSchema, LinkSchema, UploadedImageSchema } from "../../src/foundation/responses/links.ts";
import type {
  GeocodeSchema,
  PlaceSchema,
  PredictionsSchema,
  ZipCodeSchema,
} from "../../src/foundation/responses/places.ts";
import { type InferInput, listOf, record, type Schema, text } from "../../src/foundation/rest/schema.ts";

const types = listOf(text);

/** Schemas of the responses with places, ZIP codes, uploaded images, and short links to shared entries. */
export const lookups = {
  geocode: record({
    results: listOf(record({ address_components: listOf(record({ short_name: text, types })) })),
  }),
  predictions: record({ predictions: listOf(record({ description: text, place_id: text })) }),
  place: record({ result: record({ address_components: listOf(record({ long_name: text, types })) }) }),
  zipCode: record({ places: listOf(record({})) }),

  link: record({ payload: record({ entryId: text }) }),
  createdLink: record({ shortUrl: text, id: text }),
  upload: record({ url: text }),
} satisfies {
  // Each schema above must promise at least what the app's schema for the same response requires.
  geocode: Schema<InferInput<typeof GeocodeSchema>>;
  predictions: Schema<InferInput<typeof PredictionsSchema>>;
  place: Schema<InferInput<typeof PlaceSchema>>;
  zipCode: Schema<InferInput<typeof ZipCodeSchema>>;
  link: Schema<InferInput<typeof LinkSchema>>;
  createdLink: Schema<InferInput<typeof CreatedLinkSchema>>;
  upload: Schema<InferInput<typeof UploadedImageSchema>>;
};
