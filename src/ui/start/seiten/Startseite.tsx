import type { ReactNode } from "react";

/** Ein Blatt Papier auf dunklem Grund: alles, was vor dem Spiel zu sagen ist. */
export function Startseite({ titel, breit, children }: { titel: string; breit?: boolean; children: ReactNode }) {
  return (
    <main className="startseite">
      <article className={breit ? "startkarte startkarte-breit" : "startkarte"}>
        <h1>{titel}</h1>
        {children}
      </article>
    </main>
  );
}
