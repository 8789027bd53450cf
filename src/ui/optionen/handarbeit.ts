// Arbeiten auf der Lok, die sonst die Mannschaft tut.
import type { Spiel } from "../../spiel/spiel.ts";

interface Handarbeit {
  titel: string;
  an: string;
  aus: string;
  /** ein Lokführer, der von Halt zu Halt fährt, lässt niemanden an den Kessel */
  amKessel?: true;
  gilt: (spiel: Spiel) => boolean;
  stelle: (spiel: Spiel, an: boolean) => void;
}

export const HANDARBEITEN: readonly Handarbeit[] = [
  {
    titel: "Kessel selbst speisen",
    an: "An: neben dem Wasser steht ein Glas; antippen drückt Wasser in den Kessel. Sinkt es zu tief, nimmt die Lok Schaden.",
    aus: "Aus: die Mannschaft hält den Kessel voll.",
    amKessel: true,
    gilt: ({ zustand }) => zustand.speisenVonHand === true,
    stelle: (spiel, an) => spiel.setzeSpeisenVonHand(an),
  },
  {
    titel: "Selbst feuern",
    an: "An: neben der Kohle steht die Glut; antippen wirft eine Schaufel nach. Zu wenig kostet Dampf, zu viel gibt Schlacke.",
    aus: "Aus: die Mannschaft hält das Feuer.",
    amKessel: true,
    gilt: ({ zustand }) => zustand.feuernVonHand === true,
    stelle: (spiel, an) => spiel.setzeFeuernVonHand(an),
  },
  {
    titel: "Sand von selbst nachfüllen",
    an: "An: in jedem Bahnhof wird der Sandkasten gefüllt und der Sand gleich bezahlt.",
    aus: "Aus: du kaufst Sand im Bahnhof, wenn du ihn brauchst.",
    gilt: ({ zustand }) => zustand.sandVonHand !== true,
    stelle: (spiel, an) => {
      spiel.setzeSandAutomatisch(an);
      // Sonst bliebe er im Bahnhof, in dem der Zug schon steht, leer.
      if (an) spiel.sandKaufen();
    },
  },
];
