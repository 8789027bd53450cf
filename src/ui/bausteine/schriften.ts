// Nur die benutzten Schnitte. Ortsnamen des Ostens und Norditaliens brauchen den erweiterten Satz.
import "@fontsource/besley/latin-600.css";
import "@fontsource/besley/latin-ext-600.css";
import "@fontsource/archivo-narrow/latin-500.css";
import "@fontsource/archivo-narrow/latin-600.css";
import "@fontsource/archivo-narrow/latin-700.css";
import "@fontsource/archivo-narrow/latin-ext-500.css";
import "@fontsource/archivo-narrow/latin-ext-600.css";
