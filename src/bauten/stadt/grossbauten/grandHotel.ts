/*
 * Builds the drawing string for a hotel front 60 wide, with corner pavilions, two wings and a
 * raised centre, all mirrored about u = 30. The callback first takes colours, storey count and the
 * balcony option from zufall, then derives the eaves height kranz, from which the roofs are
 * placed. Helpers supply the windows, the terrace and the centre pavilion. The parts are joined in
 * painting order, walls first and roofs late, so moving one changes what it covers.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichneLukarne, zeichneMansarddach, zeichnePavillondach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_EISEN, STADT_GOLD, STADT_PORTALHOLZ, STADT_SCHIEFERFARBEN } from "../farben.ts";
import { type Fensterart, fensterreihe, zeichneFensterlagen } from "../fenster.ts";
import { zeichneBalustrade, zeichneDocken, zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, verteileAchsen } from "../umrisse.ts";
import { zeichneGussbalkon } from "../vorbauten.ts";

const GESIMS = "#c2b597";
const PARTERRE = 5.2;
const GESCHOSS = 3.6;
/**
 * Left edges of the corner blocks, each 8 wide. The wings fill 8 to 22 and 38 to 52, the centre 22
 * to 38, and the literals further down repeat these borders.
 */
const PAVILLONS = [0, 52];
const ECKACHSEN = PAVILLONS.flatMap((u) => verteileAchsen(u + 0.5, u + 7.5, 2, 1.3));
const FLUEGELACHSEN = [8, 38].flatMap((u) => verteileAchsen(u, u + 14, 4, 1.3));
const MITTELACHSEN = verteileAchsen(22.4, 37.6, 5, 1.3);

function hotelfenster(geschosse: number, mitLaeden: boolean) {
  const seitlich = [...ECKACHSEN, ...FLUEGELACHSEN];
  // The middle centre axis is left out because terrasse puts the door there, from 28.9 to 31.1.
  // Shifting by 0.1 keeps these 1.5 wide windows centred on the 1.3 wide ones above.
  const saal = [...seitlich, ...MITTELACHSEN.filter((_, k) => k !== 2)].map((u) => u - 0.1);
  const zimmer = achsen(PARTERRE + 0.55, GESCHOSS, geschosse).map((v, i) => {
    const h = i === geschosse - 1 ? 2 : 2.35;
    const art: Fensterart = { g: 0.16, sprossen: "sechs", bank: false, dach: i ? undefined : "gerade" };
    // Shutters go only on the side axes and only above the first room floor; the centre axes get
    // none even when mitLaeden is set.
    return [
      fensterreihe(seitlich, v, 1.3, h, { ...art, laden: mitLaeden && i > 0 }),
      fensterreihe(MITTELACHSEN, v, 1.3, h, art),
    ];
  });
  return [fensterreihe(saal, 0.9, 1.5, 3.4, { form: "rund", g: 0.18, sprossen: "sechs", bank: false }), zimmer];
}

/**
 * Balusters closer than 2.2 to the middle are dropped, which leaves the same gap, 27.8 to 32.2, as
 * the two handrail pieces.
 */
function terrasse(s: Stadtstift): string {
  return reihe(
    zeichneDocken(
      s,
      schritte(0.3, 59.7, 0.4).filter((u) => Math.abs(u - 30) >= 2.2),
      0,
      0.9,
      GESIMS,
    ),
    s.lage([rechteck(0, 0.9, 27.8, 0.2), rechteck(32.2, 0.9, 27.8, 0.2), rechteck(0, 0, s.W, 0.18)], GESIMS),
    zeichneHaustuer(s, 28.9, 2.2, 3.8, { form: "rund", gewaende: GESIMS, holz: STADT_PORTALHOLZ, oberlicht: 1.5 }),
    s.eck(trapez(30, 6, 6.6, 4.1, 4.5), "#9fb0b8"),
    s.striche(senkrechte([27.2, 32.8], 0, 4.1), STADT_EISEN, 1.4),
  );
}

/**
 * Everything stacks upwards from v: a box of 2.4, a cornice of 0.35, so the roof starts at v +
 * 2.75, and with its height of 7 the pole starts at v + 9.75.
 */
function mittelpavillon(s: Stadtstift, v: number, risalit: string, schiefer: string): string {
  return reihe(
    s.kasten(22, v, 16, 2.4, risalit),
    zeichneFensterlagen(
      s,
      { gewaende: GESIMS },
      fensterreihe(MITTELACHSEN, v + 0.6, 1.3, 1.3, { g: 0.12, bank: false }),
    ),
    s.kasten(21.8, v + 2.4, 16.4, 0.35, GESIMS),
    zeichnePavillondach(s, 22, 38, v + 2.75, 7, schiefer, risalit),
    s.strich(30, v + 9.75, 30, v + 13, "#3a3530", 1.4),
    s.kreis(30, v + 13.1, 0.2, STADT_GOLD),
  );
}

export const zeichneGrandHotel = stadtzeichner("grand-hotel", 60, (s, zufall) => {
  const wand = waehleAus(zufall, ["#e2d8c2", "#d9ccb0", "#e0d0b4", "#d6d0c0"]);
  const risalit = waehleAus(zufall, ["#d4c6a6", "#cbbd9e", "#e6dcc8"]);
  const schiefer = waehleAus(zufall, STADT_SCHIEFERFARBEN);
  // A null here means no shutters: it is passed on as the colour and also switches them off in
  // hotelfenster.
  const laden = waehleAus(zufall, ["#4f6a5c", "#7a8079", null]);
  const geschosse = waehleAus(zufall, [4, 4, 5]);
  const einzelbalkone = zufall() < 0.6;
  // Four storeys give 5.2 + 14.4 + 0.6 = 20.2, five give 23.8.
  const kranz = PARTERRE + GESCHOSS * geschosse + 0.6;
  const fuss = kranz + 0.02;
  // The balcony heights 5.7, 9.3 and 12.9 sit 0.05 below the sills 5.75, 9.35 and 12.95 that
  // hotelfenster computes, so a change to PARTERRE or GESCHOSS must move them too.
  return reihe(
    s.kasten(0, 0, s.W, kranz, wand),
    je(PAVILLONS, (u) => s.kasten(u, 0, 8, kranz, risalit)),
    s.kasten(22, 0, 16, kranz + 0.5, risalit),
    je([8, 21.65, 38, 51.65], (u) => s.kasten(u, 0, 0.35, kranz, "#00000024", false)),
    zeichneQuaderfugen(s, 0, PARTERRE, 0.55, "#00000024", 1.6),
    zeichneFensterlagen(s, { gewaende: GESIMS, laden }, hotelfenster(geschosse, laden !== null)),
    zeichneGurtgesims(s, 5.05, 0.4, GESIMS, 0.08),
    je([5.7, 12.9], (v) => zeichneGussbalkon(s, 22.2, v, 15.6, GESIMS)),
    einzelbalkone && je(FLUEGELACHSEN, (u) => zeichneGussbalkon(s, u - 0.35, 9.3, 2, GESIMS)),
    terrasse(s),
    zeichneBalustrade(s, kranz - 0.3, GESIMS, "#00000028"),
    zeichneMansarddach(s, 7.5, 52.5, fuss, fuss + 4, fuss + 5, schiefer),
    je(FLUEGELACHSEN, (u) =>
      zeichneLukarne(s, u - 0.3, fuss + 0.6, 1.9, 2.4, { wand: GESIMS, dach: schiefer, fw: 1.05, form: "stich" }),
    ),
    je([13, 46], (u) => zeichneStadtkamin(s, u, fuss + 3.2, 2.6, "#b7ab93", 0.9)),
    je(PAVILLONS, (u) => zeichnePavillondach(s, u, u + 8, fuss, 6.2, schiefer, risalit)),
    mittelpavillon(s, fuss, risalit, schiefer),
  );
});
