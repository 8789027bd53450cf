import type { CSSProperties, ReactNode } from "react";
import { BLANK, type Farbmodell, grundfarbeVon } from "../../zug/lok/farbmodelle";
import { lokRiss } from "./fahrzeug/lokriss";
import { type Form, pflugformen, RISS_HOEHE, type Riss, radformen, stangenformen } from "./fahrzeug/riss";
import { wagenRiss } from "./fahrzeug/wagenriss";
import "./fahrzeugbild.css";

/** Die Farben einer Lok als Eigenschaften, aus denen `fahrzeugbild.css` ihre Töne nimmt. */
export function lackfarben(lok: string, modell: Partial<Farbmodell> | null = null): CSSProperties {
  const farben: Record<string, string | undefined> = {
    "--lack": modell?.russisch ? BLANK.russisch : (modell?.farbe ?? grundfarbeVon(lok)),
    "--lack-linie": modell?.linie,
    "--lack-rahmen": modell?.rahmen,
    "--lack-rad": modell?.rad,
    "--lack-bohle": modell?.bohle,
    "--lack-dunkel": modell?.dunkel,
    "--lack-blank": modell?.blank && BLANK[modell.blank],
  };
  return farben as CSSProperties;
}

export function Formen({ formen }: { formen: readonly Form[] }) {
  return formen.map(({ ton, d, strich }, i) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: die Formen eines Risses wechseln nie ihren Platz
    <path key={i} className={strich ? `riss-strich riss-${ton}` : `riss-${ton}`} d={d} strokeWidth={strich} />
  ));
}

/** Der Inhalt eines Bildes: für Zeichnungen mit mehreren Fahrzeugen. */
export function Rissinhalt({ riss }: { riss: Riss }) {
  const { raeder, formen, triebwerk } = riss;
  const getrieben = triebwerk?.kuppelraeder ?? [];
  return (
    <>
      {raeder.map(({ x, r }) => (
        <g key={x} transform={`translate(${x} ${-r})`}>
          <Formen formen={radformen(r, getrieben.includes(x))} />
        </g>
      ))}
      <Formen formen={formen} />
      {triebwerk && <Formen formen={stangenformen(triebwerk)} />}
    </>
  );
}

interface Angaben {
  riss: Riss;
  /** Ohne Namen ist das Bild für Vorleser unsichtbar. */
  name?: string;
  farben?: CSSProperties;
  /** nur der Schatten, ohne Farben */
  umriss?: boolean;
  /** Platz vor dem vorderen Puffer, in cm */
  vorlauf?: number;
  children?: ReactNode;
}

/** Ein Fahrzeug von der Seite, vorn links, auf der Schiene; gleiche Bildhöhe heißt gleicher Maßstab. */
export function Fahrzeugbild({ riss, name, farben, umriss, vorlauf = 0, children }: Angaben) {
  return (
    <svg
      className={umriss ? "riss riss-umriss" : "riss"}
      viewBox={`${-vorlauf} ${-RISS_HOEHE} ${riss.laenge + vorlauf} ${RISS_HOEHE}`}
      preserveAspectRatio="xMinYMax"
      style={farben}
      role={name ? "img" : undefined}
      aria-label={name}
      aria-hidden={!name}
    >
      <Rissinhalt riss={riss} />
      {children}
    </svg>
  );
}

interface Lokangaben extends Pick<Angaben, "name" | "umriss"> {
  lok: string;
  farbmodell?: Partial<Farbmodell> | null;
  /** Länge eines angebauten Schneepflugs */
  pflugM?: number;
}

export function Lokbild({ lok, farbmodell, pflugM = 0, ...rest }: Lokangaben) {
  const vorlauf = pflugM * 100;
  return (
    <Fahrzeugbild riss={lokRiss(lok)} farben={lackfarben(lok, farbmodell)} vorlauf={vorlauf} {...rest}>
      {vorlauf > 0 && <Formen formen={pflugformen(vorlauf)} />}
    </Fahrzeugbild>
  );
}

interface Wagenangaben extends Pick<Angaben, "name" | "umriss"> {
  /** Bildname im Zug, etwa "Leerwagen:offen" oder eine Ware */
  bild: string;
  bremserhaus?: boolean;
}

export function Wagenbild({ bild, bremserhaus, ...rest }: Wagenangaben) {
  return <Fahrzeugbild riss={wagenRiss(bild, bremserhaus)} {...rest} />;
}
