// Die kleinen Bilder der Schilder und Tasten. Sie stehen nie ohne Wort oder Namen da.

const BILDER = {
  fahrt:
    "M4 17h16M6 17V9h9l3 4v4M9 9V6h3v3M8.5 20.500a1.500 1.500 0 1 0 0-3 1.500 1.500 0 0 0 0 3M15.500 20.500a1.500 1.500 0 1 0 0-3 1.500 1.500 0 0 0 0 3",
  bahnhof: "M4 20V10l8-6 8 6v10M2.5 20h19M10 20v-5h4v5",
  depot:
    "M6.500 10a5.500 5.500 0 1 0 11 0 5.500 5.500 0 0 0-11 0M10.5 4.5V2.5h3v2M5 18h14M7 18l1.4-4M17 18l-1.4-4M8 21h8",
  personal: "M5 9.5c0-4 14-4 14 0v2H5zM4 14c3-1.7 13-1.7 16 0M7.5 14.5c.5 7 8.5 7 9 0",
  karte:
    "M3 18a2 2 0 1 0 4 0 2 2 0 0 0-4 0M10 9a2 2 0 1 0 4 0 2 2 0 0 0-4 0M17 5a2 2 0 1 0 4 0 2 2 0 0 0-4 0M17 17a2 2 0 1 0 4 0 2 2 0 0 0-4 0M6.3 16.4l4.4-5.8M13.8 8l3.4-2M13.5 10.5l4 5",
  zeitung: "M4 4h13v16H6a2 2 0 0 1-2-2zM17 9h3v9a2 2 0 0 1-2 2h-1M7 8h7M7 12h7M7 16h4",
  preise: "M12 3v18M7 7.500h7a2.500 2.500 0 0 1 0 5h-4a2.500 2.500 0 0 0 0 5h7",
  zug: "M3 15V7h8v8M13 15V9h8v6M2 17h20M6 20.500a1.500 1.500 0 1 0 0-3M18 20.500a1.500 1.500 0 1 0 0-3",
  optionen: "M4 7h9M17 7h3M4 17h3M11 17h9M13 7a2 2 0 1 0 4 0 2 2 0 0 0-4 0M7 17a2 2 0 1 0 4 0 2 2 0 0 0-4 0",
  hilfe: "M9 9a3 3 0 1 1 4.500 2.600c-1 .600-1.500 1.200-1.500 2.400M12 17.500v.200M3 12a9 9 0 1 0 18 0 9 9 0 0 0-18 0",
  ziel: "M4 9V4h5M15 4h5v5M20 15v5h-5M9 20H4v-5",
  suche: "M4 10.500a6.500 6.500 0 1 0 13 0 6.500 6.500 0 0 0-13 0M15.500 15.500 21 21",
  zu: "M6 6l12 12M18 6 6 18",
  menue: "M4 7h16M4 12h16M4 17h16",
  achtung: "M12 4 2.5 20h19zM12 10v5M12 17.500v.200",
} as const;

/**
 * Derived from the table, so a new entry is at once a valid name and a misspelt one fails type
 * checking.
 */
export type Zeichenname = keyof typeof BILDER;

/**
 * Draws the whole picture as one path element, so its strokes share one style; separate strokes
 * are separate M commands in the same string.
 */
export function Zeichen({ name }: { name: Zeichenname }) {
  // The paths are written for this 24 by 24 box: in menue, M4 7h16 runs from x 4 to 20 and leaves
  // 4 free on both sides. Being hidden from screen readers, the picture adds nothing to a button's
  // name.
  return (
    <svg className="zeichen" viewBox="0 0 24 24" aria-hidden="true">
      <path d={BILDER[name]} />
    </svg>
  );
}
