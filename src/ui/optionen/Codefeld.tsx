/*
 * Form for redeeming a voucher code. Submitting sends the trimmed input to spiel.loeseCodeEin, and
 * the reply, or a fixed text if the call throws, ends up in one message below the button. While
 * the check runs the button is disabled.
 */
import { useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";

/** Gutscheine aus Briefen und Aushängen. */
export function Codefeld({ spiel }: { spiel: Spiel }) {
  const [code, setzeCode] = useState("");
  // Null until the first attempt has finished, so no message shows before that.
  const [antwort, setzeAntwort] = useState<{ ok: boolean; text: string } | null>(null);
  const [prueft, setzePrueft] = useState(false);
  const loese = async () => {
    setzePrueft(true);
    try {
      const { ok, grund } = await spiel.loeseCodeEin(code.trim());
      // A reason from the game wins over both default texts, even on success.
      setzeAntwort({ ok, text: grund ?? (ok ? "Eingelöst. Viel Freude damit!" : "Diesen Code gibt es nicht") });
      // Cleared only on success; a rejected code stays in the field so a typo can be corrected.
      if (ok) setzeCode("");
    } catch {
      setzeAntwort({ ok: false, text: "Der Code ließ sich nicht prüfen. Versuch es später noch einmal." });
    } finally {
      // In finally, so the button is freed after a thrown error too.
      setzePrueft(false);
    }
  };
  return (
    <form
      className="codefeld"
      onSubmit={(ereignis) => {
        ereignis.preventDefault();
        if (code.trim()) void loese();
      }}
    >
      <label>
        Code einlösen
        <input
          className="feld"
          value={code}
          autoComplete="off"
          spellCheck={false}
          maxLength={40}
          onChange={({ target }) => setzeCode(target.value)}
        />
      </label>
      <Knopf type="submit" disabled={prueft || !code.trim()}>
        Einlösen
      </Knopf>
      {antwort && <Meldung art={antwort.ok ? "gut" : "absage"}>{antwort.text}</Meldung>}
    </form>
  );
}
