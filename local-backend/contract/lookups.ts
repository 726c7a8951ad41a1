import type { CreatedLinkSchema, LinkSchema, UploadSchema } from "../../src/foundation/answers/links.ts";
import type {
  GeocodeSchema,
  PlaceSchema,
  PredictionsSchema,
  ZipCodeSchema,
} from "../../src/foundation/answers/places.ts";
import { listOf, record, type Sent, type Shape, text } from "../../src/foundation/rest/shape.ts";

const types = listOf(text);

/** Places, ZIP codes, and short links to shared entries. */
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
  geocode: Shape<Sent<typeof GeocodeSchema>>;
  predictions: Shape<Sent<typeof PredictionsSchema>>;
  place: Shape<Sent<typeof PlaceSchema>>;
  zipCode: Shape<Sent<typeof ZipCodeSchema>>;
  link: Shape<Sent<typeof LinkSchema>>;
  createdLink: Shape<Sent<typeof CreatedLinkSchema>>;
  upload: Shape<Sent<typeof UploadSchema>>;
};
