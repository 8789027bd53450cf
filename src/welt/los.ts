// Aus einem Los in [0, 1) wird eine Wahl.

export const eines = <T>(liste: readonly T[], los: number): T => liste[Math.floor(los * liste.length)];

/** Der erste Name der Tafel, dessen Gewicht das Los aufbraucht. */
export function ziehe(gewichte: Readonly<Record<string, number>>, los: number): string | undefined {
  let rest = 0;
  for (const name in gewichte) rest += gewichte[name];
  rest *= los;
  for (const name in gewichte) {
    rest -= gewichte[name];
    if (rest <= 0) return name;
  }
  return undefined;
}
