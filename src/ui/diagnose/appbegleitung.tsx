import { createRoot } from "react-dom/client";
import { meldeUpdaterBereit } from "./aktualisierer.ts";
import { Updateleiste } from "./Updateleiste.tsx";

const BEREIT_NACH_MS = 2000;

/** Nur in der App: zeigt ihr Update an und sagt der Hülle, dass dieser Bau hochkam. */
export function begleiteApp(): void {
  const ort = document.createElement("div");
  document.body.append(ort);
  createRoot(ort).render(<Updateleiste />);
  setTimeout(() => {
    if (document.getElementById("root")?.childElementCount) void meldeUpdaterBereit();
  }, BEREIT_NACH_MS);
}
