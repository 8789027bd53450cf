/** Was die Linien und Punkte bedeuten. */
export function Legende({ waren }: { waren: boolean }) {
  // Each sample is an empty element that gets its look from the style sheet. The main line carries
  // no class and so shows the base style; the others differ by their class. The cargo entry
  // appears only if the caller reports buyers.
  return (
    <ul className="legende">
      <li>
        <i className="l-fahrt" />
        Fahrt
      </li>
      <li>
        <i />
        Hauptbahn
      </li>
      <li>
        <i className="l-neben" />
        Nebenbahn
      </li>
      <li>
        <i className="l-schmal" />
        Lokalbahn
      </li>
      <li>
        <i className="l-draht" />
        Fahrdraht
      </li>
      <li>
        <i className="l-besucht" />
        besucht
      </li>
      <li>
        <i className="l-fremd" />
        unbekannt
      </li>
      <li>
        <i className="l-depot" />
        Depot
      </li>
      {waren && (
        <li>
          <i className="l-gefragt" />
          nimmt deine Ladung
        </li>
      )}
    </ul>
  );
}
