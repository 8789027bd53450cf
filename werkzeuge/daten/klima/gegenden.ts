// Was sich innerhalb einer Gegend kaum ändert: der Gang der Bewölkung und wie ergiebig eine nasse Stunde ist.

interface Klimagegend {
  /** mittlere Bewölkung in Prozent, Januar zuerst */
  wolken: readonly number[];
  /** Niederschlag einer nassen Stunde im Verhältnis zu Basel */
  ergiebigkeit: number;
  /** um wie viel der Wind im Winter stärker ist als im Sommer */
  winterwind: number;
}

/**
 * Both factors take effect in leseStation. There ergiebigkeit stands in the divisor, so 1.5 leaves
 * two thirds of the wet hours for the same rainfall. winterwind scales a cosine that peaks in
 * January and is lowest in July: 0.1 turns a wind of 1 into 1.1 and 0.9, while a negative value
 * such as -0.2 makes July the windier month, with 1.2 against 0.8.
 */
const gegend = (wolken: readonly number[], ergiebigkeit = 1, winterwind = 0.1): Klimagegend => ({
  wolken,
  ergiebigkeit,
  winterwind,
});

/**
 * A key has to equal the third field of a station's head line. The Record type promises a value
 * for any string, so leseStation tests for a missing region itself. Each list needs twelve cloud
 * values: baueKlima builds one month per entry in the list of Basel's region. After a change here
 * the stored climate files have to be renewed, or the comparison in the test fails.
 */
export const GEGENDEN: Readonly<Record<string, Klimagegend>> = {
  oberrhein: gegend([74, 70, 64, 62, 61, 58, 52, 51, 54, 66, 76, 78]),
  mittelland: gegend([80, 73, 65, 62, 62, 58, 51, 51, 58, 71, 82, 84]),
  jura: gegend([66, 65, 64, 64, 64, 59, 52, 52, 55, 61, 69, 68], 1.05),
  voralpen: gegend([65, 64, 64, 65, 66, 65, 59, 58, 57, 60, 67, 66], 1, 0),
  inneralpin: gegend([55, 55, 57, 61, 64, 62, 57, 56, 53, 53, 58, 56], 1, -0.1),
  wallis: gegend([55, 52, 52, 52, 54, 51, 44, 45, 45, 50, 55, 57], 1, -0.2),
  suedalpen: gegend([46, 46, 50, 56, 59, 52, 43, 44, 48, 51, 53, 46], 1.5, 0),
  poebene: gegend([62, 56, 53, 55, 55, 47, 37, 38, 43, 54, 64, 64], 1.3, -0.15),
  schwarzwald: gegend([68, 66, 65, 64, 64, 62, 56, 55, 56, 63, 71, 70], 1.05, 0.2),
  schwaben: gegend([76, 71, 65, 62, 61, 59, 53, 52, 55, 67, 79, 80]),
  bayern: gegend([72, 68, 64, 63, 63, 62, 57, 55, 56, 65, 76, 77]),
  franken: gegend([76, 71, 65, 61, 60, 60, 56, 54, 56, 67, 78, 79]),
  hessen: gegend([77, 72, 66, 61, 60, 60, 58, 56, 58, 68, 78, 80]),
  westen: gegend([77, 72, 66, 62, 60, 59, 56, 55, 57, 67, 77, 80]),
  rheinland: gegend([75, 71, 66, 62, 60, 61, 60, 59, 59, 66, 75, 78], 1, 0.2),
  nordwesten: gegend([76, 71, 66, 61, 59, 60, 62, 60, 60, 67, 76, 79], 1, 0.2),
  nordsee: gegend([76, 71, 65, 59, 57, 58, 61, 60, 61, 67, 76, 79], 1, 0.3),
  ostsee: gegend([77, 73, 65, 58, 54, 54, 57, 56, 57, 66, 77, 80], 1, 0.25),
  ostpreussen: gegend([80, 76, 68, 60, 55, 54, 56, 57, 58, 69, 81, 83], 1, 0.2),
  osten: gegend([75, 71, 64, 59, 56, 56, 56, 54, 54, 63, 77, 79], 1, 0.15),
  brandenburg: gegend([74, 70, 64, 59, 57, 58, 58, 56, 56, 65, 76, 78], 1, 0.15),
  sachsen: gegend([74, 71, 65, 61, 60, 61, 59, 57, 57, 65, 76, 77], 1, 0.15),
  thueringen: gegend([75, 71, 66, 62, 60, 61, 59, 57, 57, 66, 76, 78], 1, 0.15),
  mittelgebirge: gegend([79, 76, 71, 66, 64, 65, 64, 62, 62, 70, 81, 82], 0.95, 0.25),
  gipfel: gegend([76, 75, 73, 70, 68, 69, 68, 66, 66, 70, 77, 78], 0.95, 0.3),
};
