import type { CSSProperties } from "react";

/** So viele Zeichen stehen in voller Größe nebeneinander. */
const EINE_ZEILE = 12;

/** Breite der Großbuchstaben mit ihrem Abstand, in em der Schildschrift. */
const SCHMAL = /[^\p{L}]|[IÌÍÎİ]/u;
const KNAPP = /[EÈÉÊFJLPSTVXYZ]/u;
const BREIT = /[MW]/u;
const buchstabenbreite = (zeichen: string) =>
  SCHMAL.test(zeichen) ? 0.36 : BREIT.test(zeichen) ? 0.86 : KNAPP.test(zeichen) ? 0.64 : 0.72;

/** Wie breit die Zeile auf dem Schild steht, in em; dort wird ein ß zu SS. */
export const rechneSchildbreite = (zeile: string): number =>
  [...zeile.toUpperCase()].reduce((summe, zeichen) => summe + buchstabenbreite(zeichen), 0);

/** Bricht einen langen Namen an der Stelle, an der beide Zeilen am kürzesten bleiben. */
export function teileOrtsnamen(name: string): string[] {
  if (name.length <= EINE_ZEILE) return [name];
  const woerter = name.split(/(?<=[\s-])/);
  let beste = [name];
  let breite = name.length;
  for (let i = 1; i < woerter.length; i++) {
    const zeilen = [woerter.slice(0, i).join("").trimEnd(), woerter.slice(i).join("")];
    const laengste = Math.max(...zeilen.map(({ length }) => length));
    if (laengste < breite) [beste, breite] = [zeilen, laengste];
  }
  return beste;
}

/** Das Schild am Bahnsteig. Sein Platz bleibt gleich, ein langer Name wird zweizeilig und kleiner. */
export function Ortsschild({ name }: { name: string }) {
  const zeilen = teileOrtsnamen(name);
  const [erste, zweite] = zeilen;
  const breite = Math.max(...zeilen.map(rechneSchildbreite));
  return (
    <div className="ortsplatz">
      <h1
        className="ortsschild"
        data-zeilen={zeilen.length}
        aria-label={name}
        style={{ "--breite": breite, "--breite-ganz": rechneSchildbreite(name) } as CSSProperties}
      >
        {erste}
        {zweite && (
          <>
            {!erste.endsWith("-") && " "}
            <br />
            {zweite}
          </>
        )}
      </h1>
    </div>
  );
}
