/*
 * Draws the ground-floor entrances: a house door with one or two leaves and an optional transom
 * light, and a shop front with display window and door. Both work out their divisions from the
 * given width first, then paint frame, wood, glass and joints on top of each other.
 */
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import { STADT_DUNKELHOLZ, STADT_TORFUGE } from "./farben.ts";
import type { Stadtstift } from "./stift.ts";
import { OEFFNUNGEN, type Oeffnungsform, rechteck } from "./umrisse.ts";

interface Haustuerart {
  gewaende: string;
  holz?: string;
  g?: number;
  form?: Oeffnungsform;
  /** Höhe der Schwelle. */
  v?: number;
  oberlicht?: number;
}

export function zeichneHaustuer(s: Stadtstift, u: number, w: number, h: number, art: Haustuerart): string {
  const { gewaende, holz = "#5e4330", g = 0.18, form = "recht", v = 0 } = art;
  // Unless given, the transom height follows the arch. A "stich" door with w = 1.4 and h = 3 gets
  // 0.7 + 0.2 = 0.9, which leaves 2.1 for the leaf.
  const oberlicht = art.oberlicht ?? (form === "recht" ? 0 : form === "spitz" ? 0.75 * w : w / 2 + 0.2);
  const [blatt, mitte, zweifluegelig] = [h - oberlicht, u + w / 2, w > 1.25];
  // The panels keep 0.12 from the outer edge and 0.1 from the middle joint: for w = 1.4 each is
  // 0.7 - 0.22 = 0.48 wide.
  const [kanten, feld] = zweifluegelig ? [[u + 0.12, mitte + 0.1], w / 2 - 0.22] : [[u + 0.15], w - 0.3];
  const fuellungen = kanten.flatMap((links) => [
    rechteck(links, v + 0.2, feld, 0.36 * blatt),
    rechteck(links, v + 0.5 * blatt, feld, 0.4 * blatt),
  ]);
  return reihe(
    s.pfad(OEFFNUNGEN[form](u - g, v, w + 2 * g, h + g, 0.14 * w + 0.05), gewaende),
    s.kasten(u, v, w, blatt, holz),
    oberlicht > 0 &&
      s.pfad(OEFFNUNGEN[form](u, v + blatt, w, oberlicht), s.licht) +
        s.strich(mitte, v + blatt, mitte, v + h, "#3a3128", 0.7),
    s.lage(fuellungen, "#00000030", false),
    zweifluegelig && s.strich(mitte, v, mitte, v + blatt, STADT_TORFUGE, 0.8),
  );
}

export function zeichneLadenfront(
  s: Stadtstift,
  u: number,
  w: number,
  h: number,
  { tuerLinks = false, holz = "#4e3a2c" } = {},
): string {
  const tuerW = Math.min(1.1, 0.3 * w);
  // The 0.55 is 0.2 of margin at both ends plus 0.15 between door and display.
  const auslageW = w - tuerW - 0.55;
  const [tuer, auslage] = tuerLinks ? [u + 0.2, u + tuerW + 0.35] : [u + w - tuerW - 0.2, u + 0.2];
  // The slice drops the outer borders, which the wooden frame already shows; a display 3.15 wide
  // has three panes and so two bars.
  const teilung = feldgrenzen(auslage, auslage + auslageW, auslageW > 2.4 ? 3 : 2).slice(1, -1);
  const scheiben = [
    rechteck(auslage, 0.7, auslageW, h - 1.35),
    rechteck(auslage, h - 0.5, auslageW, 0.3),
    rechteck(tuer + 0.12, 1.1, tuerW - 0.24, h - 1.75),
  ];
  return reihe(
    s.kasten(u, 0, w, h, holz),
    s.lage(scheiben, s.licht),
    s.striche(senkrechte(teilung, 0.7, h - 0.65), holz, 1.3),
    s.kasten(u - 0.05, h - 0.1, w + 0.1, 0.2, STADT_DUNKELHOLZ, false),
  );
}
