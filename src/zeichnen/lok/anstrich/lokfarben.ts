/*
 * Builds the complete colour set of one engine for the light of the day. Control runs in three
 * steps whose order matters: the works colours are laid over the day's palette, the bought scheme
 * is applied to them, and then the colours that depend on that result are worked out. Raw colours
 * from the tables pass through the day's damping, while palette colours are taken over as they
 * stand. A model's own colours go before those of its railway.
 */
import { dunkler, heller, holeDaempfung, MESSING_FARBE, mischeFarbe, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { LOKZEICHNUNGEN } from "../modelle/lokzeichnungen.ts";
import { type Anstrich, BAHNFARBEN, BOHLEN_ROT, type Modellfarben } from "./anstrich.ts";
import { wendeFarbmodellAn } from "./farbmodell.ts";
import { farbeImSatz, type Lokfarben } from "./farbverweis.ts";

function werksfarben(tag: Tagesfarben, { farbe = "kpev", toene = {} }: Anstrich, eigene: Modellfarben): Lokfarben {
  const daempfe = holeDaempfung(tag);
  // Keeps a missing colour undefined, so that `??` or a later reader can choose the substitute.
  const wennDa = (roh?: string | null) => (roh ? daempfe(roh) : undefined);
  // Null and the word `palette` both mean the day's own colour, which is returned without damping.
  const oderTag = (roh: string | null, tagesfarbe: string) => (roh && roh !== "palette" ? daempfe(roh) : tagesfarbe);
  const bahn = BAHNFARBEN[farbe];
  const lack = eigene.lok ?? bahn.lok;
  const kessel = toene.kessel ?? lack;
  // Without an entry the dome follows the boiler. The word `lok` ties it to the engine's paint
  // instead, even if the boiler has another tone.
  const { dom = kessel } = toene;
  // The palette is spread first so that the entries below replace it. `weitere` comes last and can
  // replace any of them.
  const satz: Lokfarben = {
    ...tag,
    kontur: UMRISS_FARBE,
    lok: daempfe(lack),
    lokDunkel: oderTag(eigene.lokDunkel ?? dunkler(lack, 0.38), tag.lokDunkel),
    kessel: daempfe(kessel),
    dom: wennDa(dom === "lok" ? lack : dom),
    zylinder: wennDa(toene.zylinder),
    feuerbuechse: wennDa(toene.feuerbuechse),
    radkasten: wennDa(toene.radkasten),
    rauch: daempfe(toene.rauch ?? "#25292e"),
    schlot: daempfe(eigene.schlot ?? toene.schlot ?? "#22262b"),
    linie: daempfe(eigene.linie ?? bahn.linie),
    rahmen: oderTag(eigene.rahmen ?? bahn.fahrwerk, tag.rahmen),
    rad: oderTag(bahn.fahrwerk && (eigene.rad ?? bahn.fahrwerk), tag.rad),
    bohleRot: daempfe(eigene.bohleRot ?? BOHLEN_ROT),
    speiche: wennDa(eigene.speiche) ?? tag.speiche,
    radLuecke: wennDa(eigene.radLuecke) ?? tag.radLuecke,
    reifen: wennDa(eigene.reifen) ?? tag.reifen,
    holz: wennDa(eigene.holz) ?? tag.holz,
    ...Object.fromEntries(Object.entries(eigene.weitere ?? {}).map(([name, roh]) => [name, daempfe(roh)])),
  };
  // The share also acts as the switch: 0 counts as not given.
  if (eigene.messingAusMetall) satz.messingAngelaufen = mischeFarbe(tag.metall, MESSING_FARBE, eigene.messingAusMetall);
  return satz;
}

/** Was erst feststeht, wenn der gekaufte Anstrich aufgetragen ist. */
function folgefarben(satz: Lokfarben, { saetze = {}, nachFarbmodell = {} }: Modellfarben): Record<string, string> {
  const daempfe = holeDaempfung(satz);
  const farben: Record<string, string> = {};
  for (const [name, { mittel, hell, dunkel, blank }] of Object.entries(saetze)) {
    // The first test keeps two missing values from counting as a match. If the set has no
    // `messing`, the result is undefined and the damped table colours are used.
    const poliert = blank && blank === satz.farbmodell?.blank ? satz.messing : undefined;
    farben[name] = poliert ?? daempfe(mittel);
    // A polished set derives its light and dark steps from the one metal, since the table's steps
    // belong to the unpolished tone.
    farben[`${name}Hell`] = poliert ? heller(poliert, 0.4) : daempfe(hell);
    farben[`${name}Dunkel`] = poliert ? dunkler(poliert, 0.38) : daempfe(dunkel);
  }
  // A source may name a colour of the set or be a raw colour. The lookup goes to `satz`, so names
  // made in the loop above are not found here, though an equal name replaces theirs.
  for (const [name, quelle] of Object.entries(nachFarbmodell))
    farben[name] = farbeImSatz(satz, quelle) ?? daempfe(quelle);
  return farben;
}

/** Der Farbsatz eines Modells im Licht des Tages, mit dem Anstrich aus `tag.farbmodell`. */
export function lokFarben(tag: Tagesfarben, bau = "t3", farben: Modellfarben | null = null): Lokfarben {
  // An unknown engine gives an empty scheme, so the defaults apply. `hasOwn` keeps inherited names
  // from being taken for models.
  const modell: Anstrich = Object.hasOwn(LOKZEICHNUNGEN, bau) ? LOKZEICHNUNGEN[bau] : {};
  // The merge is shallow: a `weitere` or `saetze` passed in replaces the model's whole object.
  // Null adds nothing.
  const eigene = { ...modell.farben, ...farben };
  const satz = wendeFarbmodellAn(werksfarben(tag, modell, eigene), tag);
  return { ...satz, ...folgefarben(satz, eigene) };
}
