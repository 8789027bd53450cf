/*
 * Shows a notice about new post from another player and opens the post page on click. Messages
 * arrive through a callback registered with the service; its return value says whether the notice
 * was taken. A request stays until someone acts, while a plain message disappears ten seconds
 * after it could first be seen.
 */
import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { oeffneWebseite, type Postmeldung, postKommt } from "../../stand/online/dienst.ts";

const WEG_NACH_MS = 10_000;

/** Neue Post eines Mitspielers. Eine Anfrage bleibt stehen, eine Nachricht geht von selbst. */
export function Posthinweis({ spiel }: { spiel: Spiel }) {
  const [post, setzePost] = useState<Postmeldung | null>(null);
  useEffect(() => {
    postKommt((neue) => {
      // During the first ride the notice is turned down, and the false tells the service so.
      if (spiel.zustand.ersteFahrt === "laeuft") return false;
      setzePost(neue);
      return true;
    });
    return () => postKommt(null);
  }, [spiel]);

  useEffect(() => {
    if (!post || post.anfrage) return;
    let uhr: ReturnType<typeof setTimeout> | undefined;
    const zaehle = () => {
      // Die Frist läuft erst, wenn jemand die Meldung sehen kann.
      if (document.visibilityState === "visible") uhr ??= setTimeout(() => setzePost(null), WEG_NACH_MS);
    };
    // The event fires only on a change, so a page already visible needs this first call.
    zaehle();
    document.addEventListener("visibilitychange", zaehle);
    return () => {
      clearTimeout(uhr);
      document.removeEventListener("visibilitychange", zaehle);
    };
  }, [post]);

  if (!post) return null;
  const { von, anfrage } = post;
  const oeffne = () => {
    // Encoding keeps a name such as "A&B" in one parameter, as A%26B.
    void oeffneWebseite(`post.html?an=${encodeURIComponent(von)}`);
    setzePost(null);
  };
  return (
    <div className={anfrage ? "posthinweis posthinweis-anfrage" : "posthinweis"} role="status">
      <button type="button" onClick={oeffne}>
        ✉ {von}{" "}
        {anfrage ? "möchte Mitglied in deiner Gesellschaft werden – ansehen" : "hat dir eine Nachricht geschrieben"}
      </button>
      {anfrage && (
        <button type="button" aria-label="Später" title="Später" onClick={() => setzePost(null)}>
          ✕
        </button>
      )}
    </div>
  );
}
