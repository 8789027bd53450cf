// Aus Sonne, Mond, Wetter und Blitz entstehen alle Lichtwerte der Szene. Niemand sonst schreibt sie.
import { Color, SRGBColorSpace, type Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { lichtKurve } from "../bilder/hauslicht.ts";
import { auge, stelleSterngrenze, zuSehen } from "../himmel/auge.ts";
import { stelleGestirne } from "../himmel/stelleGestirne.ts";
import { stellePlaneten } from "../himmel/sterne.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { schneestand } from "../schnee/schneestand.ts";
import { blitzU, tagesStand, wetterWert } from "../wetter/wetterstand.ts";
import { klarerHimmel, neueHimmelsfarben } from "./himmelspalette.ts";
import {
  dunstU,
  himmelU,
  lichtFarbe,
  lichtstand,
  luftU,
  mondLicht,
  mondRichtung,
  nachtU,
  nachtWert,
  nebelWerte,
  SCHATTEN,
  sonnenRichtung,
  umgebung,
  wasserGrau,
} from "./lichtwerte.ts";

/**
 * Numbers given to Color are taken as linear light and may exceed 1, as twilight and lightning do.
 * These colours are only mixing targets: the functions below write to the uniforms or to a and b,
 * and a write to one of these would change the light for good.
 */
const LICHT = {
  mittag: new Color(1, 0.98, 0.94),
  abend: new Color(1, 0.72, 0.5),
  /** Ist die Sonne fort, leuchtet nur noch der Himmel: kühl und rosig. */
  daemmerung: new Color(1.25, 1.1, 1.35),
  nacht: new Color(0.02, 0.025, 0.045),
  mond: new Color(0.058, 0.082, 0.15),
  kuehl: new Color(0.84, 0.91, 1.03),
  blitz: new Color(1.35, 1.4, 1.6),
  gas: new Color(0.1, 0.082, 0.078),
  fenster: new Color(1, 0.72, 0.42),
};
/**
 * Hex colours are read as display colours and stored as linear ones, so all mixing below happens
 * in linear light. Only alsBildfarbe turns the result back.
 */
const HIMMEL = {
  tag: new Color("#bcdcec"),
  abend: new Color("#e9b98f"),
  nacht: new Color("#010205"),
  mond: new Color("#060b18"),
  zenit: new Color("#3d74ad"),
  wolken: new Color("#9aa3ab"),
  nebel: new Color("#c9cdd0"),
  regen: new Color("#767d84"),
  sturm: new Color("#3a403f"),
  blitz: new Color("#9aa3c4"),
};
/** Der Schein über einer großen Stadt, vom Rand des Himmels hinauf. */
const LICHTGLOCKE = { unten: new Color("#6b5560"), mitte: new Color("#2e3258"), oben: new Color("#131c40") };
/** Unter Wolken und im Nebel hat er den Ton der Laternen: Der Himmel dahinter ist fort. */
const TRUEBE_GLOCKE = { unten: new Color("#6a5a53"), mitte: new Color("#564b49"), oben: new Color("#3f393d") };
const SONNE = { hoch: new Color(1, 0.95, 0.8), tief: new Color(1, 0.55, 0.25) };
const WOLKE = {
  hell: new Color(0.95, 0.94, 0.91),
  golden: new Color(1, 0.76, 0.5),
  rot: new Color(1, 0.56, 0.46),
  schatten: new Color(0.56, 0.62, 0.72),
  abendschatten: new Color(0.42, 0.41, 0.55),
};
/**
 * The index is jahresstand.jahreszeit, so the order of the four colours matters.
 */
const BODEN_JE_JAHRESZEIT = ["#6f8f4a", "#5f7f3e", "#8a7a45", "#7d7a6c"].map((farbe) => new Color(farbe));
const SCHNEE = new Color(0.9, 0.92, 0.95);
/**
 * Share of SCHNEE in the ground colour. The keys have to match the values of
 * schneestand.schneeBildLage; even at "voll" 15 percent of the ground shows through.
 */
const SCHNEE_AM_BODEN = { aus: 0, gemischt: 0.4, voll: 0.85 };
/** Was vom Licht im Schatten des Landes bleibt: mittags, abends, und wenn es von überall kommt. */
const SCHATTENTON = {
  tag: new Color(0.27, 0.36, 0.55),
  abend: new Color(0.26, 0.35, 0.72),
  flau: new Color(0.56, 0.6, 0.66),
};
/** Unter dieser Höhe bliebe das Land ohne Form: Sein Licht steht nie tiefer. */
const LANDLICHT_MINDESTENS = 0.34;
const KLARE_SICHT_M = 13000;

/** Sonnenhöhe im Bogenmaß, Anteil des Tages, wie tief die Sonne steht, das Licht des Mondes und das der Stadt. */
const stand = { hoehe: 0, tag: 1, tief: 0, mond: 0, stadt: 0 };
/**
 * Scratch colours, so that no new ones are made on each call. verhaenge and alsBildfarbe overwrite
 * b, so b must not carry anything across a call to them. a holds a value over several lines in
 * stelleUmgebung and stelleDunst and is free again afterwards.
 */
const [a, b] = [new Color(), new Color()];
const himmel = neueHimmelsfarben();

/** Ein Blitz wirkt stärker als ein Wetterleuchten. */
const vomBlitz = (blitz: number, leuchten: number) =>
  Math.min(1, tagesStand.blitz) * (blitzU.innen.value > 0 ? leuchten : blitz);

/**
 * By day the weather dims the light in full, at night not at all, because stand.mond already
 * contains "truebe". Example: "truebe" 0.4 and tag 0.5 give 0.7.
 */
const durchlass = () => 1 - (1 - wetterWert("truebe")) * stand.tag;

function stelleLichtfarbe(): void {
  const { tag, tief, mond } = stand;
  // lerpColors overwrites the value of the last call, so nothing adds up over time.
  const licht = lichtFarbe.value.lerpColors(LICHT.mittag, LICHT.abend, 0.8 * tief);
  licht.lerp(LICHT.daemmerung, glatt(0.05, -0.03, stand.hoehe));
  a.lerpColors(LICHT.nacht, LICHT.mond, mond).lerp(LICHT.gas, stand.stadt);
  licht.lerp(a, 1 - tag).multiplyScalar(durchlass());
  // The argument is worked out first: a becomes a cooled copy of the light before lerp changes the
  // light itself. The night colour in a is used up by then.
  licht.lerp(a.copy(licht).multiply(LICHT.kuehl), 0.7 * tag * wetterWert("kuehl"));
  licht.multiplyScalar(1 - 0.6 * (1 - tag) * wetterWert("regen"));
  // Brightness is taken before the lightning is mixed in. stelleNacht divides by it, and its
  // window glow should not jump with each flash.
  lichtstand.lichtHelligkeit = 0.2126 * licht.r + 0.7152 * licht.g + 0.0722 * licht.b;
  licht.lerp(LICHT.blitz, vomBlitz(0.8, 0.3));
}

/** Legt Wolken, Nebel, Regen und Blitz über eine Farbe des klaren Himmels. */
function verhaenge(farbe: Color, wolken = wetterWert("wolken")): Color {
  // Changes the given colour in place and returns the same object, so calls can be chained.
  const { tag, mond } = stand;
  // Clouds have no light of their own: their tones count in full by day, with 0.008 on a moonless
  // night and 0.038 under a full moon.
  const grau = tag + (1 - tag) * (0.008 + 0.03 * mond);
  const mische = (ton: Color, anteil: number) => farbe.lerp(b.copy(ton).multiplyScalar(grau), anteil);
  mische(HIMMEL.wolken, wolken * (0.3 + 0.7 * tag));
  mische(HIMMEL.nebel, 0.85 * wetterWert("nebel"));
  mische(HIMMEL.regen, 0.75 * wetterWert("regen"));
  // Counts only above 0.6, and at 1 it reaches 0.72. Without the max a lower value would push the
  // colour away from the storm tone.
  mische(HIMMEL.sturm, Math.max(0, wetterWert("dunkel") - 0.6) * 1.8);
  return farbe.lerp(HIMMEL.blitz, vomBlitz(0.18, 0.05));
}

function stelleUmgebung(): void {
  const { tag, tief, mond } = stand;
  // rand is the fog uniform's own colour, not a copy. stelleNacht and stelleDunst read it later in
  // finished form.
  const rand = nebelWerte.farbe.value.lerpColors(HIMMEL.tag, HIMMEL.abend, 0.7 * tief * tag);
  verhaenge(rand.lerp(a.lerpColors(HIMMEL.nacht, HIMMEL.mond, mond), 1 - tag));
  // a can be used again here, since its night colour has already gone into rand.
  const oben = a
    .lerpColors(rand, HIMMEL.zenit, 0.5 * tag * (1 - wetterWert("wolken")))
    .multiplyScalar(0.55 + 0.45 * tag);
  umgebung.himmelLicht.value.lerpColors(rand, oben, 0.5);
  umgebung.bodenLicht.value
    .lerpColors(BODEN_JE_JAHRESZEIT[jahresstand.jahreszeit], SCHNEE, SCHNEE_AM_BODEN[schneestand.schneeBildLage])
    .multiply(lichtFarbe.value)
    .multiplyScalar(0.6);
  himmelU.sonneFarbe.value.lerpColors(SONNE.hoch, SONNE.tief, tief);
  // Night shortens the view: with "dicht" at 1, fern is 45000 by day, 9000 on a moonless night and
  // 20250 under a full moon.
  const sicht = wetterWert("dicht") * (1 - (1 - tag) * (0.8 - 0.25 * mond));
  nebelWerte.nah.value = 3000 * sicht;
  nebelWerte.fern.value = 45000 * sicht;
  SCHATTEN.staerke.value = tag * wetterWert("schatten");
  SCHATTEN.kontakt.value = 0.35 + 0.65 * tag;
  wasserGrau.value = Math.min(1, 1.1 * wetterWert("wolken")) * 0.85;
}

function stelleWolkenfarben(): void {
  const { hoehe, tag } = stand;
  const abend = 1 - glatt(0.02, 0.32, hoehe);
  // Clouds keep their light longer than the ground, as the second ramp lies wholly below the
  // horizon. At least 0.4 of what the weather lets through remains.
  const licht = durchlass() * (0.4 + 0.6 * Math.max(tag, glatt(-0.11, -0.02, hoehe)));
  // schatten is the uniform's own colour. The multiplyScalar(licht) further down therefore also
  // dims the shadow side of the clouds, and it may run only once.
  const schatten = himmelU.wolkeSchatten.value.lerpColors(WOLKE.schatten, WOLKE.abendschatten, abend);
  himmelU.wolkeHell.value
    .lerpColors(WOLKE.hell, WOLKE.golden, abend * abend)
    .lerp(WOLKE.rot, 1 - glatt(-0.09, 0.03, hoehe))
    .multiplyScalar(licht)
    .lerp(schatten.multiplyScalar(licht), 1 - glatt(-0.1, -0.02, hoehe));
}

function stelleNacht(): void {
  const { hoehe, mond, stadt } = stand;
  // A flash takes the depth of night away: at full strength tiefe is 0, nachtStaerke too, and
  // nachtAus returns the colour unchanged.
  const tiefe = (1 - glatt(-0.2, -0.04, hoehe)) * (1 - Math.min(1, tagesStand.blitz));
  const regen = wetterWert("regen");
  nachtWert.value = 1 - glatt(-0.1, 0.06, hoehe);
  lichtstand.nachtTiefe = tiefe;
  // Moon and city do not add up, the stronger one counts. At full depth without rain this gives
  // 0.96 with neither and 0.56 with either at 1.
  nachtU.nachtStaerke.value = tiefe * Math.min(0.995, 0.96 - 0.4 * Math.max(mond, stadt) + 0.035 * regen);
  nachtU.nachtGrau.value = tiefe * (0.6 + 0.3 * mond) * (1 - 0.6 * stadt);
  nachtU.mondGlanz.value.set(mondRichtung.x, mondRichtung.y, mondRichtung.z, tiefe * mond);
  nachtU.nachtFarbe.value.copy(nebelWerte.farbe.value).multiplyScalar(0.5);
  // nachtAus multiplies the glow by the lit colour, so dividing by the brightness lets windows
  // shine about equally under any light. The floor of 0.004 keeps the quotient finite in near
  // darkness.
  const schein = (0.13 * tiefe * Math.max(1 - mond, 1.4 * stadt)) / Math.max(lichtstand.lichtHelligkeit, 0.004);
  nachtU.nachtSchein.value.copy(LICHT.fenster).multiplyScalar(schein);
  const wach = Math.min(1, lichtKurve(tagesStand.stunde) / 0.9);
  // x is the threshold in lichtDerOrte: 0.12 while people are awake, 0.4 when they sleep, so that
  // only the brighter places remain. z and w are not touched here.
  nachtU.ortLicht.value.setX(0.12 + 0.28 * (1 - wach)).setY(0.35 + 0.65 * wach);
  nachtU.inselR.value.set(30 + 120 * mond, 170 + 700 * mond).multiplyScalar(1 - 0.55 * regen);
  // The last factor brings the wall of rain in gently, and from a rain of 0.25 on it is 1. In full
  // rain the wall rises between 40 and 160 from the train, in light rain much farther out.
  const wand = tiefe * (0.6 + 0.38 * regen) * Math.min(1, 4 * regen);
  nachtU.regenW.value.set(wand, 120 - 80 * regen, 600 - 440 * regen, 0.6 * tiefe * regen);
}

function stelleAuge(): void {
  const finster = 1 - glatt(-0.27, -0.09, stand.hoehe);
  const schichten = (1 - 0.8 * wetterWert("decke")) * (1 - 0.4 * wetterWert("hoch")) * (1 - 0.8 * wetterWert("mittel"));
  // By day the limit is -2, in full darkness 7.4, and a full moon lowers that to 4.9.
  auge.grenze = -2 + 9.4 * finster - 2.5 * stand.mond;
  auge.wetter = (1 - wetterWert("nebel")) * schichten;
  auge.dunkel = finster * (1 - stand.mond);
  stelleSterngrenze();
  if (zuSehen.planeten) stellePlaneten();
}

function alsBildfarbe(ziel: { value: Vector3 }, farbe: Color): void {
  // b is the target, so farbe itself stays linear. The haze shader mixes in display colours and
  // needs these values already converted.
  farbe.getRGB(b, SRGBColorSpace);
  ziel.value.set(b.r, b.g, b.b);
}

/** Der gemalte Himmel und der Dunst, in dem die Ferne in ihm aufgeht. */
function stelleDunst(): void {
  const { oben, mitte, unten, glut, ferne, glutStaerke } = klarerHimmel(
    (stand.hoehe * 180) / Math.PI,
    stand.mond,
    himmel,
  );
  const dicht = wetterWert("dicht");
  // Ist die Sonne verdeckt, bleibt von der Palette nur die Farbe des Wetters.
  const verdeckt = 1 - glatt(0, 0.7, wetterWert("schatten"));
  // trueb lives in a until the loop below is done; verhaenge touches only b.
  const trueb = a.copy(nebelWerte.farbe.value).lerp(mitte, 0.3 * (1 - stand.tag));
  const grau = (trueb.r + trueb.g + trueb.b) / 3;
  // By day the grey gets a slight blue: a mean of 0.5 aims at 0.475, 0.5 and 0.54.
  trueb.lerp(b.setRGB(0.95 * grau, grau, 1.08 * grau), 0.8 * stand.tag);
  // With the sun fully hidden all four end in the same tone, and the sky loses its gradient.
  for (const farbe of [oben, mitte, unten, ferne]) verhaenge(farbe, 0.6 * wetterWert("wolken")).lerp(trueb, verdeckt);
  const ueberDerStadt = (hoehe: keyof typeof LICHTGLOCKE) =>
    b.lerpColors(LICHTGLOCKE[hoehe], TRUEBE_GLOCKE[hoehe], verdeckt);
  // The city's glow comes after the weather, or the clouds would cover it.
  oben.lerp(ueberDerStadt("oben"), stand.stadt);
  for (const farbe of [mitte, ferne]) farbe.lerp(ueberDerStadt("mitte"), stand.stadt);
  unten.lerp(ueberDerStadt("unten"), stand.stadt);
  alsBildfarbe(dunstU.himmelOben, oben);
  alsBildfarbe(dunstU.himmelMitte, mitte);
  alsBildfarbe(dunstU.himmelUnten, unten);
  alsBildfarbe(dunstU.himmelGlut, glut);
  alsBildfarbe(dunstU.fernblau, ferne.multiplyScalar(1 - 0.25 * verdeckt * glatt(0.1, 0.5, dicht)));
  himmelU.horizont.value.lerpColors(unten, mitte, 0.6);
  himmelU.durchblick.value = 1 - verdeckt;
  dunstU.glut.value = glutStaerke * (1 - 0.92 * verdeckt);
  // The exponent makes haze close in faster than "dicht" falls: 0.5 leaves about 5470 of 13000.
  dunstU.dunstWeite.value = KLARE_SICHT_M * dicht ** 1.25;
  luftU.bewoelkung.value = 1 - 0.75 * wetterWert("schatten");
}

/** Dasselbe Licht für das Land, das in zwei Stufen und in Bildfarben rechnet. */
function stelleLandlicht(): void {
  const { hoehe, tag, tief, mond } = stand;
  const richtung = luftU.sonne.value.lerpVectors(sonnenRichtung, mondRichtung, glatt(-0.09, -0.16, hoehe));
  // Where the direction swings from sun to moon, the mix of two nearly opposite vectors can become
  // very short. The raised height also leaves it a length to normalise.
  richtung.setY(Math.max(richtung.y, LANDLICHT_MINDESTENS)).normalize();
  const gerichtet = Math.max(tag * wetterWert("schatten"), (1 - tag) * mond);
  a.lerpColors(SCHATTENTON.tag, SCHATTENTON.abend, tief * tag).lerp(SCHATTENTON.flau, 1 - gerichtet);
  alsBildfarbe(luftU.bildSchatten, a.multiply(lichtFarbe.value));
  alsBildfarbe(luftU.bildLicht, lichtFarbe.value);
}

/**
 * The order counts. stand comes first, since all steps read it. stelleUmgebung needs the finished
 * light colour, stelleNacht also the brightness and the fog colour, and stelleDunst that same fog
 * colour. lichtNr rises last, so a new number stands for a complete set of values.
 */
export function stelleLicht(): void {
  // Turns the angle into the lit share of the moon: 0 gives 0, half a turn gives 1.
  const voll = (1 - Math.cos(stelleGestirne())) / 2;
  const frei = wetterWert("truebe") * (1 - 0.85 * wetterWert("decke")) * (1 - 0.6 * wetterWert("nebel"));
  stand.hoehe = Math.asin(sonnenRichtung.y);
  stand.tag = glatt(-0.12, 0.15, stand.hoehe);
  stand.tief = 1 - glatt(0.05, 0.45, stand.hoehe);
  stand.mond = mondLicht.value = voll * glatt(-0.02, 0.35, mondRichtung.y) * frei;
  stand.stadt = lichtstand.stadtlicht * (1 - glatt(-0.22, -0.1, stand.hoehe));
  stelleLichtfarbe();
  stelleUmgebung();
  stelleWolkenfarben();
  stelleNacht();
  stelleAuge();
  stelleDunst();
  stelleLandlicht();
  lichtstand.lichtNr++;
}
