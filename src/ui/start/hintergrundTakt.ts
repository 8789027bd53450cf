// Faden, der nur klopft: Zeitgeber einer verdeckten Seite drosselt der Browser, die eines Fadens nicht.

const ALLE_MS = 200;

setInterval(() => postMessage(0), ALLE_MS);
