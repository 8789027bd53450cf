// Was die Angaben der Loks und Wagen für die Fahrt bedeuten; was sich selbst erklärt, fehlt.
export const WERT_ERKLAERUNG: Readonly<Record<string, string>> = {
  Leistung: "Mehr PS: schneller am Berg und mit schwerem Zug.",
  Höchstgeschwindigkeit: "Im Zug gilt immer das langsamste Fahrzeug.",
  Treibachslast: "Gewicht auf den angetriebenen Rädern. Je mehr, desto später drehen sie vor schweren Zügen durch.",
  Achslast: "Gewicht je Achse. Auf schwachen Strecken fahren schwere Loks langsamer.",
  Laufleistung: "So weit kommt sie von einer Werkstatt zur nächsten.",
  "Fester Achsstand": "Je kürzer, desto leichter läuft sie durch enge Kurven.",
  Gegendampf: "Mit Dampf gegen die Fahrt bremsen, etwa auf langem Gefälle.",
  Bremse: "Von wo aus gebremst wird und in welchen Güterwagen ein Bremser sitzt.",
  "In der Ebene": "So viel Ladung zieht sie auf flacher Strecke. Bergauf ist es viel weniger.",
  Wasser: "Voller Vorrat. Er geht vor der Kohle aus.",
  Meisterung: "Steigt mit den Kilometern, die du mit dieser Lok fährst: weniger Verschleiß und neue Farben.",
  Zustand: "Sinkt mit jeder Fahrt. Ausgebessert wird im Bahnhof unter „Versorgung“.",
  Länge: "Lange Züge brauchen lange Bahnsteige.",
  Bedient: "Nur wer in diesen Wagen sitzt, isst und trinkt unterwegs.",
  Fahrpreis:
    "Gilt bei 50 km/h im Schnitt. Wer schneller ankommt, zahlt bis zu 20\u00a0% mehr, wer trödelt, nur die Hälfte.",
  Leergewicht: "Schwere Wagen kosten Kraft, vor allem bergauf.",
  "Ein- oder Aussteigen": "So lange brauchen alle durch die Türen. Dazu kommen an jedem Halt bis zu 20 Sekunden.",
  Kurvenwiderstand: "Je höher, desto stärker bremst jede Kurve.",
};

/** Wofür man einen Güterwagen kauft; die Beispiele sind Waren, die viele Bahnhöfe handeln. */
export const WAGENART_FUER: Readonly<Record<string, string>> = {
  offen: "Kohle, Erz, Steine, Ziegel und Heu",
  flach: "Holz, Stahl, Schienen und Maschinen",
  gedeckt: "Getreide, Lebensmittel, Stoffe und alles in Kisten",
  vieh: "Vieh, Pferde, Schweine, Schafe und Geflügel",
  fass: "Milch, Bier, Wein und anderes in Fässern",
  kessel: "Petroleum, Benzin, Öl und Teer",
};

/** Was der Wagen nur ohne Bremserhaus trägt. */
export const NUR_OHNE_BREMSERHAUS: Readonly<Record<string, string>> = {
  flach: "Schienen, Träger, Masten und Drahttrommeln",
};
