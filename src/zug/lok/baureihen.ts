// Die Baureihen des Katalogs. Eine neue beginnt hier; dann nennt der Übersetzer jede Tafel, in der ihre Zeile fehlt.

// biome-ignore format: in der Folge des Katalogs
export const BAUREIHEN = [
  "rocket", "patentee", "koechlin", "czm12", "t2i", "limmat", "prt1", "rigih12", "bad_id", "bayc1", "hohenz", "sax7t",
  "eb24", "uebe33", "scbed22", "ec25", "btbde22", "t3", "sobe33", "bme1b", "badviia", "ixa", "t9e", "jseb24", "gbd44",
  "prt93", "g71", "stes02", "prs3", "plmc", "prs4", "ice1",
] as const;

export type Baureihe = (typeof BAUREIHEN)[number];

/** Nur der Triebzug bleibt, wie er ist. */
export type FarbigeBaureihe = Exclude<Baureihe, "ice1">;
