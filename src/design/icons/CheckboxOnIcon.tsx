import { shape } from "./Drawing";

export const CheckboxOnIcon = shape("M0 0h18v18H0zM7.5 14L15 6.5 13.6 5.1 7.5 11.2 4.4 8.1 3 9.5z", [18, 18], "gray1");
