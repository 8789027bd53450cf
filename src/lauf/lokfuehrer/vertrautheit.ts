// Wie vertraut die Mannschaft mit einer Lok ist und welche Farben ihr zustehen. Die Regeln stehen bei den Farbmodellen.
export {
  farbmodellPreis as rechneFarbmodellPreis,
  freischaltKm as listeFarbSchwellenKm,
  holeLokFarbmodell,
  holeLokVertrautheit,
  listeLokFarbmodelle,
  lokKm as holeLokKm,
  MEISTER_STUNDEN as FARB_SCHWELLEN,
  meisterTempoKmh as rechneLokReiseKmh,
  rechneVertrautheit,
  zaehleFreieFarbmodelle,
} from "../../zug/lok/farbmodelle";
