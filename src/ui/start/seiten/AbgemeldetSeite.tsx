/*
 * Greets a player whose account is signed out on this device and offers the way back in. When
 * online.verdraengt is set, the text blames a sign-in on another device; otherwise it just names
 * the account last used here. On the website a link leads to KONTOSEITE, elsewhere a line points
 * to the options instead. The other button calls weiter, so signing in is not required to play.
 */
import { online } from "../../../stand/online/dienst.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { KONTOSEITE } from "../kontoseite.ts";
import { Startseite } from "./Startseite.tsx";

export function AbgemeldetSeite({ konto, weiter }: { konto: string; weiter: () => void }) {
  return (
    <Startseite titel="Du bist nicht angemeldet">
      {online.verdraengt ? (
        <p>
          Dein Konto <b>{konto}</b> wurde auf einem anderen Gerät angemeldet, darum ist es hier abgemeldet.
        </p>
      ) : (
        <p>
          Auf diesem Gerät hast du zuletzt als <b>{konto}</b> gespielt.
        </p>
      )}
      <p>
        Ohne Anmeldung wird nichts online gesichert – was du jetzt fährst, liegt nur auf diesem Gerät. Meldest du dich
        später an und online liegt inzwischen ein anderer Stand, wählst du, welcher gilt.
      </p>
      {!online.aufDerSeite && <p className="leise">Anmelden kannst du dich im Spiel unter Optionen › Spieldaten.</p>}
      <div className="tasten">
        {online.aufDerSeite && (
          <a className="knopf knopf-haupt" href={KONTOSEITE}>
            Anmelden
          </a>
        )}
        <Knopf onClick={weiter}>Ohne Anmeldung spielen</Knopf>
      </div>
    </Startseite>
  );
}
