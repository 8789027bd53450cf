import type { Anleitungsschritt } from "./ansichten.ts";

/** Vom ersten Gang ins Personalbüro bis zum Handrad. */
export const LOKFUEHRER_RUNDGANG: readonly Anleitungsschritt[] = [
  {
    ansicht: "personal",
    ziel: '[data-teil="personal-lokfuehrer"]',
    titel: "Den Lokführer einstellen",
    text: "Er bedient Regler und Bremse für dich. Du gibst ihm nur noch das Tempo vor.",
  },
  {
    ansicht: "optionen",
    ziel: '[data-teil="optionen-steuerung"]',
    titel: "Die Steuerung umstellen",
    text: "Wähle „Indirekt“. Danach liegt auf der Fahrt ein Handrad statt der beiden Hebel.",
  },
];
