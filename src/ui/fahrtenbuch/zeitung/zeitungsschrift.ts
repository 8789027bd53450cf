// Nur die Zeitung braucht diese Schriften.
import "@fontsource/unifrakturmaguntia/latin-400.css";
import "@fontsource/old-standard-tt/latin-400.css";
import "@fontsource/old-standard-tt/latin-700.css";
import "@fontsource/old-standard-tt/latin-ext-400.css";
