import { shape } from "./Drawing";

export const ChevronRightIcon = shape(
  "M9.33 6.15a.5.5 0 0 1 .71 0l5.42 5.43a.6.6 0 0 1 0 .84l-5.42 5.43a.5.5 0 0 1-.71 0l-.78-.78a.5.5 0 0 1 0-.71l4.26-4.25a.15.15 0 0 0 0-.22L8.55 7.64a.5.5 0 0 1 0-.71z",
  [24, 24],
  "gray9",
);
