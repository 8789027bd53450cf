import { createRoot } from "react-dom/client";

const wurzel = document.getElementById("root");
if (!wurzel) throw new Error("Das Element root fehlt in der Seite.");
createRoot(wurzel).render(<h1>Ferrovane</h1>);
