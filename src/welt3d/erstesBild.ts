// Im Spiel wartet jemand auf das erste Bild: Dafür entsteht nur, was nah am Auge zu sehen ist, vor grobem Land. Das
// Übrige wächst danach vor seinen Augen. Für sich allein zeigt sich die Seite erst, wenn alles steht.
import { spielModus } from "./seitenparameter.ts";
import { takt } from "./takt.ts";

export const ERSTES_BILD_M = 450;

export const nurNahes = (): boolean => spielModus && !takt.zeigt;
