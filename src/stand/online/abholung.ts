// Meldet dem Dienst, welche Gutschriften abgeholt sind. Danach vergisst er sie: Bis der Spielstand mit dem Geld sicher
// liegt, hier wie beim Dienst, bleiben sie dort.
import { istStandSicher } from "../ablage/spielstandSpeicher.ts";
import { alsJson, rufeApi } from "./anfrage.ts";
import { istStandOnline } from "./onlineStand.ts";

/** Was ein gesicherter Stand schon enthält. */
const gesichert = new Set<number>();

export async function gutschriftenAbgeholt(ids: readonly number[]): Promise<boolean> {
  if (ids.length === 0) return true;
  if (!ids.every((id) => gesichert.has(id))) {
    // In dieser Folge: Nach jedem Hochladen fragt das Spiel wieder nach Gutschriften, und es nähme kein Ende.
    if (!(await istStandSicher()) || !(await istStandOnline())) return false;
    for (const id of ids) gesichert.add(id);
  }
  return (await rufeApi("gutschriften/abgeholt", alsJson({ ids })))?.status === 200;
}
