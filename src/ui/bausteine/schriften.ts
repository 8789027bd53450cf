// Nur die benutzten Schnitte, jeder mit allen Sätzen: Der Browser holt den erweiterten erst, wenn ein Ortsname des
// Ostens oder Norditaliens ihn braucht.
import "@fontsource/besley/600.css";
import "@fontsource/archivo-narrow/500.css";
import "@fontsource/archivo-narrow/600.css";
import "@fontsource/archivo-narrow/700.css";
