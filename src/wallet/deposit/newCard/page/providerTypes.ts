// The parts of the providers' scripts that the card page uses.

type CardField = { isEmpty: () => boolean; isValid: () => boolean };
/** Gets the script's instance and the event, or only the event. */
type Listener<Event> = (instance: Event, event?: Event) => void;
export type FieldListener = Listener<{ target: { fieldName: string }; data: { isEmpty: boolean } }>;
type PaymentMethods = { card?: { error?: unknown } };

export type PaysafeCard = {
  show: () => Promise<PaymentMethods | undefined>;
  paymentMethods?: PaymentMethods;
  fields: Record<"cardNumber" | "expiryDate", CardField> &
    ((names: string) => { on: (event: "Focus" | "Blur" | "FieldValueChange", listener: FieldListener) => void });
  badBin: (listener: Listener<{ data: { declineRate: number } }>) => void;
  getCardBrand: () => string;
  tokenize: (payment: object) => Promise<{ token: string }>;
};
export type Paysafe = { fields: { setup: (apiKey: string, options: object) => Promise<PaysafeCard> } };
export type TokenizationError = { code?: string; fieldErrors?: { field: string }[] };

export type AddressComponent = { types: string[]; short_name: string; long_name: string };
export type Prediction = { description: string; place_id: string };
type Place = { address_components: AddressComponent[] };
/** The result may be null unless the status is OK. */
type OnResult<Result> = (result: Result, status: string) => void;

/** Google's places script. */
export type PlacesApi = {
  AutocompleteSessionToken: new () => object;
  AutocompleteService: new () => {
    getPlacePredictions: (
      request: { input: string; componentRestrictions: { country: string }; sessionToken?: object },
      onResult: OnResult<Prediction[]>,
    ) => void;
  };
  PlacesService: new (
    attributions: HTMLElement,
  ) => {
    getDetails: (
      request: { placeId: string; fields: string[]; sessionToken?: object },
      onResult: OnResult<Place>,
    ) => void;
  };
  PlacesServiceStatus: { OK: string };
};
