// Nur die Zeitung braucht diese Schriften.
import "@fontsource/unifrakturmaguntia/latin-400.css";
import "@fontsource/old-standard-tt/400.css";
import "@fontsource/old-standard-tt/700.css";
