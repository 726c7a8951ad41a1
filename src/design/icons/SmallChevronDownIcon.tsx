/*
 * Defines a small gray1 chevron pointing down, drawn on a 12 by 13 grid.
 */
import { shape } from "./Drawing";

export const SmallChevronDownIcon = shape("M6 9.6L1.5 5.1l1.1-1.1L6 7.4 9.4 4l1.1 1.1z", [12, 13], "gray1");
