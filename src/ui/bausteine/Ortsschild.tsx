import type { CSSProperties } from "react";

/** So viele Zeichen stehen in voller Größe nebeneinander. */
const EINE_ZEILE = 12;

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
  const zeichen = Math.max(...zeilen.map(({ length }) => length));
  return (
    <div className="ortsplatz">
      <h1
        className="ortsschild"
        data-zeilen={zeilen.length}
        aria-label={name}
        style={{ "--zeichen": zeichen, "--zeichen-ganz": name.length } as CSSProperties}
      >
        {zeilen.join("\n")}
      </h1>
    </div>
  );
}
