import { shape } from "./Drawing";

export const SmallChevronRightIcon = shape(
  "M1.34.95a.5.5 0 0 1 .71 0l5.62 5.63a.6.6 0 0 1 0 .84l-5.62 5.63a.5.5 0 0 1-.71 0l-.64-.64a.5.5 0 0 1 0-.71l4.6-4.59a.15.15 0 0 0 0-.22L.7 2.3a.5.5 0 0 1 0-.71z",
  [8, 14],
  "gray3",
);
