// Woran man merkt, dass ein Zug trotz aller Kraft nicht vom Fleck kommt. Tempo und Beschleunigung zählen hier in die
// Richtung, in die er fahren soll.
import { rechneBremsAnteil } from "../../lauf/bremse/bremsen";
import type { Spiel } from "../spiel";

/** so lange muss es dauern */
export const FEST_DAUER_S = 4;
/** und so lange, wenn die Räder keine volle Kraft auf die Schiene bringen */
export const FEST_RUTSCHT_S = 60;
/** Ab hier ist der Regler ganz offen. */
export const FEST_REGLER = 0.98;
export const FEST_TEMPO_MS = 0.3;
/** Durch Schnee wühlt sich ein Zug auch langsamer. */
const FEST_TEMPO_SCHNEE_MS = 0.01;
const FEST_BESCHL_MS2 = 0.005;
const FEST_BREMSE = 0.02;

export const imSchnee = ({ lauf }: Spiel): boolean => (lauf.schneeKraftN ?? 0) > 0 || lauf.zusatzWiderstandPromille > 0;

/** Er steht fast und wird auch nicht schneller. */
export function kriechtNur(spiel: Spiel, tempoMs: number, beschlMs2: number): boolean {
  return tempoMs < (imSchnee(spiel) ? FEST_TEMPO_SCHNEE_MS : FEST_TEMPO_MS) && beschlMs2 < FEST_BESCHL_MS2;
}

export const bremseLos = (spiel: Spiel): boolean => rechneBremsAnteil(spiel.kontext) < FEST_BREMSE;
