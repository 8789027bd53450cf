// Größte Zugkraft im Stand, wie sie Zylinder oder Motoren hergeben.
import { elektroAnfahrKraftN } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";

const ANFAHR_BEIWERT = 0.6;

export function rechneAnfahrzugkraft(lok: Pick<Lokmodell, "elektro" | "triebwerk">): number {
  if (lok.elektro) return elektroAnfahrKraftN(lok.elektro, 0);
  if (!lok.triebwerk) return Number.POSITIVE_INFINITY;
  const { anfahr_beiwert = ANFAHR_BEIWERT, kesseldruck_bar, zylinder_mm, hub_mm, treibrad_mm } = lok.triebwerk;
  // Pressure goes from bar to pascal and the bore from mm to m, while stroke over wheel needs no
  // conversion: 10 bar, 400, 600 and 1500 mm give 38400 N.
  return anfahr_beiwert * kesseldruck_bar * 1e5 * (zylinder_mm / 1000) ** 2 * (hub_mm / treibrad_mm);
}
