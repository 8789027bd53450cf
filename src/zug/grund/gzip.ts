// gzip von Texten: mit den Strömen der Plattform, wo es sie gibt, sonst mit einer Bibliothek, die erst dann lädt.

type Packstrom = ReadableWritablePair<Uint8Array<ArrayBuffer>, BufferSource>;

async function durch(strom: Packstrom, bytes: Uint8Array): Promise<Uint8Array<ArrayBuffer>> {
  // The bytes pass through a Blob to become a stream, and Response gathers the output into one
  // buffer. Input the stream cannot unpack rejects the returned promise.
  const quelle = new Blob([bytes as Uint8Array<ArrayBuffer>]).stream();
  return new Uint8Array(await new Response(quelle.pipeThrough(strom)).arrayBuffer());
}

export async function gzipText(text: string): Promise<Uint8Array<ArrayBuffer>> {
  const bytes = new TextEncoder().encode(text);
  // typeof also works where the name does not exist at all; reading it directly would throw there.
  if (typeof CompressionStream !== "undefined") return durch(new CompressionStream("gzip"), bytes);
  const { gzipSync } = await import("fflate");
  // The copy gives the result an ArrayBuffer of its own, exactly as long as the data.
  return new Uint8Array(gzipSync(bytes));
}

export async function gunzip(bytes: Uint8Array): Promise<Uint8Array<ArrayBuffer>> {
  if (typeof DecompressionStream !== "undefined") return durch(new DecompressionStream("gzip"), bytes);
  const { gunzipSync } = await import("fflate");
  return new Uint8Array(gunzipSync(bytes));
}

export async function gunzipText(bytes: Uint8Array): Promise<string> {
  // ignoreBOM true keeps a leading U+FEFF in the text, so packing and unpacking returns the same
  // string.
  return new TextDecoder("utf-8", { ignoreBOM: true }).decode(await gunzip(bytes));
}
