// Nur die benutzten Schnitte, jeder mit allen Sätzen: Der Browser holt den erweiterten erst, wenn ein Ortsname des
// Ostens oder Norditaliens ihn braucht.
import "@fontsource/besley/600.css";
import "@fontsource/archivo-narrow/500.css";
import "@fontsource/archivo-narrow/600.css";
import "@fontsource/archivo-narrow/700.css";
// Nur die Zeitung braucht diese. Kämen sie erst mit ihr, legte der Browser die ganze Seite noch einmal neu.
import "@fontsource/unifrakturmaguntia/latin-400.css";
import "@fontsource/old-standard-tt/400.css";
import "@fontsource/old-standard-tt/700.css";
