// Württemberg: von Hohenlohe bis zur Alb, mit seinen Städten und Werken.
import { HOEFE } from "./hoefe.ts";
import { STAEDTE } from "./staedte.ts";
import { WERKE } from "./werke.ts";

export const DE_WUERTTEMBERG = [...HOEFE, ...STAEDTE, ...WERKE];
