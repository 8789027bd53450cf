import { spaeterWert } from "./spaeteWerte.ts";

const deutsch = spaeterWert(() => new Intl.Collator("de"));

/** Ordnet wie ein deutsches Ortsverzeichnis: Ö steht bei O. */
export const nachNamen = (a: string, b: string): number => deutsch().compare(a, b);
