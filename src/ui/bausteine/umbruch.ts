// Wo eine Zeile nicht brechen darf: Die Einheit bleibt bei ihrer Zahl, in Ortsnamen die Abkürzung bei ihrem Wort.

const EINHEIT = /(?<=\d) (?=(?:km\/h|km|kg|t|l|h|min|m|°C|‰|%|€)(?![\p{L}\d]))/gu;
/** „Königsberg i. Pr.“, „St. Goar“, „Plauen ob. Bf.“, „Allendorf (Kr. Marburg)“ */
const ABKUERZUNG = /(?<=(?:^|[\s(„-])(?:\p{Ll}|St|ob|unt|Bad)\.|\(\p{Lu}\p{Ll}+\.) /gu;

export const haltZusammen = (text: string): string =>
  [EINHEIT, ABKUERZUNG].reduce((bisher, stelle) => bisher.replace(stelle, "\u00a0"), text);
