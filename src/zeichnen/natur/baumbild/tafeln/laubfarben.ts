// Die Farben des Laubs durchs Jahr. Fichte und Tanne tragen ihre bei der Form.
import type { Baumart } from "../../baumarten/arten.ts";
import type { BAUM_PHAENOLOGIE, Immergruenkalender } from "../../baumarten/phaenologie.ts";
import type { Toene } from "../../pinsel/formen.ts";

/**
 * A row of this shape holds one set of tones for the whole year. The table demands it for species
 * whose calendar in BAUM_PHAENOLOGIE is an Immergruenkalender, such as waldfoehre or buchs, whose
 * rows carry nothing but sommer. The picture test relies on that: waldfoehre drawn at stage kahl
 * must equal the default summer picture character for character.
 */
interface Immergruen {
  /**
   * Tones run from dark to light, and the picture test compares the sum of the three colour
   * channels to enforce it. For buche, #2e5828 gives 46 + 88 + 40 = 174, #3e7032 gives 224 and
   * #5a8f40 gives 297, so the set passes. Two tones of equal sum fail, because the comparison is
   * strict. Order therefore carries meaning: swapping entries is a change of shading, not of
   * layout.
   */
  sommer: Toene;
}

/**
 * Extending Immergruen makes sommer the one field that both shapes share, so code that needs only
 * the summer tones can take either row without a check. The other three sets are required, not
 * optional: a species that changes through the year must state them all, and a forgotten one stops
 * the type check instead of surfacing as undefined in a picture.
 */
interface Jahresfarben extends Immergruen {
  /**
   * Tones of the young leaves, kept apart from sommer because they are clearly lighter. In the
   * buche row the middle tone #79b448 sums to 373 over its channels, against 224 for the summer
   * tone #3e7032. The dark-to-light rule holds inside a set; nothing compares one set with
   * another.
   */
  austrieb: Toene;
  /**
   * Tones for the turn between summer and autumn. Choosing this set may change colours only: the
   * picture test strips the hex values from eiche and laerche and expects the same outline as in
   * summer. Its pattern matches lower-case digits, so #8A8A2C would lose just #8 and leave the
   * rest behind as a false difference. Keep the hex digits of these tables in lower case.
   */
  faerbt: Toene;
  /**
   * Autumn tones need not be yellow or red. The middle tone of buche, #b06424, has red 176 well
   * above green 100, while that of grauerle, #62703a, keeps green 112 above red 98, so its foliage
   * stays greenish. Do not derive this set from the other three by a formula; the species differ
   * too much in how far they turn.
   */
  herbst: Toene;
}

/**
 * The union has no tag field to switch on. A reader holding an arbitrary row may use sommer at
 * once but has to narrow, for instance with "herbst" in farben, before touching the other sets.
 * Giving up that check means treating an evergreen row as if it had autumn tones, and the lookup
 * would then yield undefined.
 */
export type Laubfarben = Immergruen | Jahresfarben;
/**
 * The name is wider than leaves: pines, the palm and laerche are included too. Laerche stays
 * because its entry in NADELBAUMFORMEN is a plain Kegelform without ton, whereas fichte and tanne
 * have their tones there. A species added to Baumart lands here by itself and then needs a row in
 * LAUBFARBEN; one that brings its own tones with its form must be added to the exclusion.
 */
export type Laubtraeger = Exclude<Baumart, "fichte" | "tanne">;

/**
 * The mapped type ties the table to the list of species. A missing row or a misspelled key is a
 * type error, so lookups by a Laubtraeger need no fallback. Because the type is computed for each
 * key, LAUBFARBEN.buche is known to have autumn tones and LAUBFARBEN.buche.herbst compiles without
 * narrowing, which an annotation as a plain record of Laubfarben would not allow.
 */
type Farbtafel = {
  /**
   * The row's shape follows the type of the species' calendar, so phenology and colours cannot
   * drift apart unnoticed. Buche must list four sets; waldfoehre must list one, and a herbst
   * written into its literal is rejected as an unknown property. Moving a species to an evergreen
   * calendar therefore means trimming its row here as well. The extra-property check applies to
   * literals written in place: a shared constant with four sets would be accepted under an
   * evergreen key. BAUM_PHAENOLOGIE is imported as a type, so none of this costs anything at run
   * time.
   */
  readonly [A in Laubtraeger]: (typeof BAUM_PHAENOLOGIE)[A] extends Immergruenkalender ? Immergruen : Jahresfarben;
};

/**
 * Shared by pyramidenpappel, schwarzpappel and kanadapappel, which all point to this same object,
 * so an edit recolours the three together. Zitterpappel and silberpappel have rows of their own.
 * The constant has to stand above LAUBFARBEN: the table reads it while the module loads, and a
 * const read before its declaration throws. In the middle tones red passes green only in autumn,
 * from 172 against 174 in faerbt to 212 against 184 in herbst.
 */
const PAPPEL_FARBEN: Jahresfarben = {
  austrieb: ["#6e9e3a", "#90bc50", "#bcd876"],
  sommer: ["#2e5428", "#3e6c32", "#5c8a44"],
  faerbt: ["#8a922a", "#acae36", "#d4d050"],
  herbst: ["#b0961c", "#d4b82a", "#f0d84a"],
};

/**
 * Used by silberweide and kopfweide; bruchweide, salweide and korbweide keep separate rows. The
 * summer set is paler and greyer than that of the poplars: the middle tone #728c6a has channels
 * 114, 140 and 106, a spread of 34, while #3e6c32 has 62, 108 and 50, a spread of 58. Raising the
 * saturation here would remove that difference for both species at once.
 */
const WEIDEN_FARBEN: Jahresfarben = {
  austrieb: ["#86a65c", "#a8c47a", "#d0e2a8"],
  sommer: ["#4e664a", "#728c6a", "#a8bca0"],
  faerbt: ["#7e8a4a", "#a0aa5a", "#c8cc7a"],
  herbst: ["#a09038", "#c4b048", "#e0d066"],
};

/**
 * Serves vogelkirsche, kirsche and traubenkirsche. The turn to red comes from green dropping, 122
 * in the middle tone of faerbt and 72 in that of herbst, while red rises only from 176 to 196. The
 * picture test looks for the blossom colour #fffcf8 in kirsche and accepts it at stage bluete
 * alone, so that value must not be reused as a leaf tone here.
 */
const KIRSCHEN_FARBEN: Jahresfarben = {
  austrieb: ["#6a9a3e", "#8cb854", "#b6d478"],
  sommer: ["#2e5428", "#3e6c32", "#5a8a44"],
  faerbt: ["#8a5a22", "#b07a2c", "#d49c3c"],
  herbst: ["#9a3420", "#c4482a", "#e46c3c"],
};

/**
 * Common to linde and winterlinde. To give one of them its own shade, write a full row in its
 * place in the table; changing a tone here alters both. New values must keep each set rising: the
 * autumn tones sum to 334, 414 and 514, so there is room between them, and a middle tone at or
 * above 514 would fail the test.
 */
const LINDEN_FARBEN: Jahresfarben = {
  austrieb: ["#6c9c3a", "#8eba50", "#b8d674"],
  sommer: ["#2e5626", "#3e6e30", "#5a8c42"],
  faerbt: ["#848a2a", "#a8a836", "#ccc850"],
  herbst: ["#a88a1c", "#ccaa28", "#ecce48"],
};

// biome-ignore format: Tabelle
export const LAUBFARBEN: Farbtafel = {
  laerche: {
    austrieb: ["#6a9a3a", "#8cbc50", "#bcdc78"], sommer: ["#4f7a36", "#6a9442", "#92b85e"],
    faerbt: ["#8a8a2c", "#aca63a", "#d0c858"], herbst: ["#b07a1a", "#d49e28", "#f0c444"],
  },
  buche: {
    austrieb: ["#5b9636", "#79b448", "#a3d168"], sommer: ["#2e5828", "#3e7032", "#5a8f40"],
    faerbt: ["#7a7a26", "#9c9030", "#c4b048"], herbst: ["#8a461a", "#b06424", "#d88a38"],
  },
  eiche: {
    austrieb: ["#6b8f34", "#88aa44", "#b0c864"], sommer: ["#2a4a25", "#38602e", "#4f7c3c"],
    faerbt: ["#5f6a26", "#7c8030", "#a29a44"], herbst: ["#6c4820", "#8c6228", "#ae843a"],
  },
  apfel: {
    austrieb: ["#699340", "#8ab454", "#b1cd7d"], sommer: ["#34562a", "#4a7238", "#68964a"],
    faerbt: ["#5f692a", "#808736", "#afb347"], herbst: ["#867429", "#ac9834", "#d0c34e"],
  },
  bergahorn: {
    austrieb: ["#6a9a34", "#8cb848", "#b8d66c"], sommer: ["#2c5426", "#3c6c30", "#568a40"],
    faerbt: ["#8a8a28", "#b0a434", "#d4c450"], herbst: ["#a07818", "#c89a24", "#e8c040"],
  },
  esche: {
    austrieb: ["#658b3a", "#86ae48", "#afcb6d"], sommer: ["#345c2c", "#4a7a3a", "#679e4b"],
    faerbt: ["#5f722d", "#80923a", "#a9ba50"], herbst: ["#867f2d", "#aca63a", "#cacc57"],
  },
  bergulme: {
    austrieb: ["#638e38", "#84b246", "#adce6c"], sommer: ["#274b21", "#38642c", "#54893c"],
    faerbt: ["#616822", "#83852c", "#b3b03b"], herbst: ["#967a22", "#c0a02c", "#ddc84d"],
  },
  birke: {
    austrieb: ["#78a83c", "#9cc858", "#c8e47c"], sommer: ["#3c6a2c", "#50823a", "#74a04e"],
    faerbt: ["#8e9a2c", "#b4b83a", "#dcd85a"], herbst: ["#b08c1c", "#d4b02a", "#f0d44c"],
  },
  edelkastanie: {
    austrieb: ["#6b9236", "#8eb644", "#b6d16b"], sommer: ["#29511e", "#3c6c28", "#5a9336"],
    faerbt: ["#5f6121", "#7c782a", "#a99f3a"], herbst: ["#896322", "#b0822c", "#d7ae42"],
  },
  grauerle: {
    austrieb: ["#638947", "#82aa5a", "#a9c581"], sommer: ["#375236", "#4c6e48", "#678e5d"],
    faerbt: ["#425732", "#586f40", "#7a9657"], herbst: ["#4d572d", "#62703a", "#819b4c"],
  },
  schwarzerle: {
    austrieb: ["#517d35", "#6c9c42", "#96c45c"], sommer: ["#234126", "#2f5630", "#457942"],
    faerbt: ["#334926", "#445e31", "#658646"], herbst: ["#444e27", "#566432", "#759044"],
  },
  vogelkirsche: KIRSCHEN_FARBEN,
  vogelbeere: {
    austrieb: ["#649341", "#84b456", "#acce7f"], sommer: ["#33582d", "#48763c", "#64994e"],
    faerbt: ["#6f5225", "#8e622f", "#bc7c3e"], herbst: ["#9c3d1c", "#c85224", "#e47d45"],
  },
  mehlbeere: {
    austrieb: ["#7ea760", "#a4be8a", "#c9d8b2"], sommer: ["#486045", "#62805c", "#93a78c"],
    faerbt: ["#6a6a38", "#888348", "#aca262"], herbst: ["#83662c", "#a88638", "#cbaf52"],
  },
  winterlinde: LINDEN_FARBEN,
  birne: {
    austrieb: ["#5f8d3d", "#7eb04c", "#a7cb73"], sommer: ["#254a23", "#35622f", "#4f8640"],
    faerbt: ["#5e4822", "#79572b", "#a6723b"], herbst: ["#893a1f", "#b04e28", "#da733b"],
  },
  zwetschge: {
    austrieb: ["#668f44", "#86b058", "#adca80"], sommer: ["#2f4e2d", "#42683c", "#5d8a50"],
    faerbt: ["#666d2a", "#8a8c35", "#b9b746"], herbst: ["#998225", "#c4aa30", "#dcce56"],
  },
  kirsche: KIRSCHEN_FARBEN,
  walnuss: {
    austrieb: ["#748338", "#98a446", "#c3c766"], sommer: ["#375925", "#4e7632", "#6f9c42"],
    faerbt: ["#545b29", "#707534", "#9d9f47"], herbst: ["#6d592a", "#8c7436", "#bda343"],
  },
  linde: LINDEN_FARBEN,
  rosskastanie: {
    austrieb: ["#568d32", "#74b03e", "#9fd15f"], sommer: ["#214820", "#30602a", "#49853a"],
    faerbt: ["#5b511f", "#746228", "#a28437"], herbst: ["#864b1e", "#ac6426", "#da8d35"],
  },
  platane: {
    austrieb: ["#79a044", "#9cbc62", "#c1d58c"], sommer: ["#3a5e2b", "#527e3a", "#72a34b"],
    faerbt: ["#61652c", "#818139", "#aca74c"], herbst: ["#83652c", "#a88438", "#cbad52"],
  },
  pyramidenpappel: PAPPEL_FARBEN,
  schwarzpappel: PAPPEL_FARBEN,
  silberweide: WEIDEN_FARBEN,
  kopfweide: WEIDEN_FARBEN,
  hainbuche: {
    austrieb: ["#649838", "#86bc48", "#afd472"], sommer: ["#2f5923", "#44762e", "#639d3d"],
    faerbt: ["#646b22", "#878a2c", "#b8b63b"], herbst: ["#947521", "#be9a2a", "#ddc448"],
  },
  spitzahorn: {
    austrieb: ["#6aa03a", "#8cbc4e", "#b8d872"], sommer: ["#2a5226", "#3a6a30", "#548842"],
    faerbt: ["#a09a28", "#c8b832", "#e8d64c"], herbst: ["#c06a18", "#e08a24", "#f4ae3e"],
  },
  feldahorn: {
    austrieb: ["#6d9038", "#90b446", "#b8cf6d"], sommer: ["#2b4c21", "#3e662c", "#5c8b3c"],
    faerbt: ["#6f7321", "#94922a", "#c4ba37"], herbst: ["#ac8c1e", "#dab628", "#e8d557"],
  },
  feldulme: {
    austrieb: ["#5f8a38", "#7eac46", "#a8cb69"], sommer: ["#254522", "#345c2e", "#4e8040"],
    faerbt: ["#606523", "#81812d", "#afaa3d"], herbst: ["#967a22", "#c0a02c", "#ddc84d"],
  },
  elsbeere: {
    austrieb: ["#679341", "#88b456", "#b0ce7f"], sommer: ["#294e27", "#3a6834", "#548c46"],
    faerbt: ["#694323", "#87502c", "#b5653b"], herbst: ["#9a2c1e", "#c63c26", "#e36747"],
  },
  speierling: {
    austrieb: ["#719c49", "#94b866", "#bad18f"], sommer: ["#395a33", "#507844", "#6d9a57"],
    faerbt: ["#6d5927", "#8b6c32", "#b88943"], herbst: ["#934a1c", "#bc6224", "#e18b3c"],
  },
  traubenkirsche: KIRSCHEN_FARBEN,
  robinie: {
    austrieb: ["#7ead3e", "#a2c660", "#c7dd8c"], sommer: ["#406636", "#5a8848", "#79a95d"],
    faerbt: ["#708034", "#96a542", "#b8c064"], herbst: ["#9f922d", "#c8bc3e", "#dad869"],
  },
  zitterpappel: {
    austrieb: ["#7e8a43", "#a4ac54", "#c6c77c"], sommer: ["#3e5d38", "#567c4a", "#739e5e"],
    faerbt: ["#7e742a", "#a28c36", "#c5a851"], herbst: ["#b3751a", "#e09a26", "#edbf56"],
  },
  silberpappel: {
    austrieb: ["#87ab73", "#b0c6a0", "#d4e0c8"], sommer: ["#51674e", "#6e8a68", "#a0af9a"],
    faerbt: ["#787f44", "#a0a358", "#baba7e"], herbst: ["#a49332", "#c8b84a", "#dad475"],
  },
  kanadapappel: PAPPEL_FARBEN,
  bruchweide: {
    austrieb: ["#78aa3e", "#9cc45e", "#c2db89"], sommer: ["#3a602f", "#52803e", "#71a44f"],
    faerbt: ["#6c7835", "#919a44", "#b4ba61"], herbst: ["#9e8a33", "#c4b048", "#d7ce73"],
  },
  flatterulme: {
    austrieb: ["#6a963d", "#8cb850", "#b4d179"], sommer: ["#2e5429", "#427036", "#5e9447"],
    faerbt: ["#666f26", "#8a8f30", "#bbbc40"], herbst: ["#998022", "#c4a82c", "#dece4f"],
  },
  maulbeere: {
    austrieb: ["#6ea238", "#92c24e", "#bad979"], sommer: ["#2f6023", "#44802e", "#63a73c"],
    faerbt: ["#6b7e22", "#91a12c", "#becb3f"], herbst: ["#a29021", "#d0bc2a", "#e3dc54"],
  },
  goetterbaum: {
    austrieb: ["#78863e", "#9ca84e", "#c2c673"], sommer: ["#325630", "#467240", "#619453"],
    faerbt: ["#667535", "#899644", "#adb761"], herbst: ["#998d35", "#c0b448", "#d3d172"],
  },
  zuergelbaum: {
    austrieb: ["#6a9744", "#8cb65c", "#b3cf85"], sommer: ["#345230", "#486e40", "#649054"],
    faerbt: ["#6c7732", "#919940", "#b6bb5c"], herbst: ["#a5942c", "#ccbc40", "#ddd86c"],
  },
  feigenbaum: {
    austrieb: ["#6ba03a", "#8ec050", "#b6d87b"], sommer: ["#346029", "#4a8036", "#68a646"],
    faerbt: ["#6f8133", "#96a541", "#b7c162"], herbst: ["#b4a12b", "#d4c44a", "#e4df77"],
  },
  kopfmaulbeere: {
    austrieb: ["#74a938", "#98c654", "#bfdd80"], sommer: ["#346425", "#4c8632", "#6cad41"],
    faerbt: ["#6d8024", "#95a42e", "#c0cb44"], herbst: ["#a29021", "#d0bc2a", "#e3dc54"],
  },
  hopfenbuche: {
    austrieb: ["#67963c", "#88b84e", "#b0d177"], sommer: ["#2d5227", "#406e34", "#5c9245"],
    faerbt: ["#676f29", "#8b8e35", "#bab846"], herbst: ["#9c802a", "#c8a836", "#dac861"],
  },
  flaumeiche: {
    austrieb: ["#7b914f", "#9cae6a", "#bfc991"], sommer: ["#3a5030", "#506a40", "#6e8b54"],
    faerbt: ["#5c5631", "#766a3f", "#9e8a54"], herbst: ["#755130", "#966a3e", "#be9054"],
  },
  mannaesche: {
    austrieb: ["#6a9743", "#8cb65a", "#b3cf83"], sommer: ["#365a32", "#4c7842", "#689b55"],
    faerbt: ["#635635", "#7f6a44", "#a6875a"], herbst: ["#834737", "#a85e46", "#c48467"],
  },
  hasel: {
    austrieb: ["#68973a", "#8aba4c", "#b2d276"], sommer: ["#325a27", "#487834", "#669d44"],
    faerbt: ["#6b7324", "#91942f", "#c2bf3d"], herbst: ["#9f8221", "#ccaa2a", "#e2ce51"],
  },
  weissdorn: {
    austrieb: ["#5d9038", "#7cb446", "#a6cf6d"], sommer: ["#274d22", "#38662e", "#538b3f"],
    faerbt: ["#5c4a20", "#76592a", "#a3763a"], herbst: ["#833a1e", "#a84e26", "#d87233"],
  },
  schlehe: {
    austrieb: ["#608640", "#7ea850", "#a6c575"], sommer: ["#2b452a", "#3c5c38", "#567d4c"],
    faerbt: ["#503c29", "#674935", "#8f6349"], herbst: ["#6c2c27", "#8a3a32", "#bc523e"],
  },
  holunder: {
    austrieb: ["#5a8836", "#78aa44", "#a2cb65"], sommer: ["#2a5024", "#3c6a30", "#588f41"],
    faerbt: ["#53662b", "#708337", "#99af49"], herbst: ["#78752f", "#9a983c", "#bcc152"],
  },
  hartriegel: {
    austrieb: ["#5e9a3c", "#80b850", "#acd474"], sommer: ["#2e5228", "#3e6a32", "#5a8846"],
    faerbt: ["#6a3a2a", "#8a4a34", "#a86a48"], herbst: ["#5a1a22", "#7a2430", "#9a3a40"],
  },
  liguster: {
    austrieb: ["#4e8434", "#6a9c44", "#94bc66"], sommer: ["#24441f", "#305a28", "#4a763a"],
    faerbt: ["#2e4a26", "#3e5e30", "#587a44"], herbst: ["#3a3a2a", "#4e4a36", "#6a6448"],
  },
  hundsrose: {
    austrieb: ["#649442", "#84b458", "#acce81"], sommer: ["#325730", "#467440", "#619753"],
    faerbt: ["#626129", "#7e7735", "#a99b47"], herbst: ["#865d22", "#ac7a2c", "#d5a640"],
  },
  brombeere: {
    austrieb: ["#538036", "#6ea044", "#98c561"], sommer: ["#254424", "#345a30", "#4d7d43"],
    faerbt: ["#473b26", "#5b4831", "#826547"], herbst: ["#5f2c27", "#7a3a32", "#a95340"],
  },
  schneeball: {
    austrieb: ["#709753", "#92b272", "#b8cd9a"], sommer: ["#3b5638", "#52724a", "#6e925f"],
    faerbt: ["#5f443a", "#7a534a", "#9f6b62"], herbst: ["#782d3c", "#9a3a4a", "#c34f5a"],
  },
  pfaffenhuetchen: {
    austrieb: ["#5e9a3c", "#80b850", "#acd474"], sommer: ["#2e5228", "#3e6a32", "#5a8846"],
    faerbt: ["#7a4a3a", "#9a5a4a", "#ba7a62"], herbst: ["#a8304a", "#c8486a", "#e07090"],
  },
  berberitze: {
    austrieb: ["#719e3b", "#94be52", "#bbd67c"], sommer: ["#375c2d", "#4e7a3c", "#6c9e4e"],
    faerbt: ["#714f27", "#915e32", "#be7642"], herbst: ["#9c3521", "#c8482a", "#e1754f"],
  },
  salweide: {
    austrieb: ["#79a150", "#9cba74", "#c1d49d"], sommer: ["#40593c", "#587650", "#87a07d"],
    faerbt: ["#6b7232", "#8f9341", "#b6b65a"], herbst: ["#938229", "#bcaa34", "#d6cf57"],
  },
  flieder: {
    austrieb: ["#5b8b41", "#78ae52", "#a1c87a"], sommer: ["#2a4e2d", "#386838", "#518b4b"],
    faerbt: ["#39542a", "#4d6b36", "#6e944a"], herbst: ["#4a5629", "#5e6e34", "#7d9b44"],
  },
  gruenerle: {
    austrieb: ["#609439", "#80b848", "#aad172"], sommer: ["#2b5626", "#3e7232", "#5a9742"],
    faerbt: ["#5a6f29", "#7b8f34", "#a6bb45"], herbst: ["#867f2a", "#aca636", "#ccce51"],
  },
  kornelkirsche: {
    austrieb: ["#66993d", "#88ba52", "#b1d37c"], sommer: ["#2e572a", "#427438", "#5e9849"],
    faerbt: ["#5f452a", "#7a5436", "#a56d49"], herbst: ["#832b29", "#a83a34", "#ce5c4b"],
  },
  faulbaum: {
    austrieb: ["#68963d", "#8ab850", "#b2d179"], sommer: ["#345a2a", "#4a7838", "#689d49"],
    faerbt: ["#717526", "#969430", "#c2b941"], herbst: ["#a58121", "#d4aa2a", "#e4cb57"],
  },
  kreuzdorn: {
    austrieb: ["#5e8a3b", "#7cac4a", "#a5c96f"], sommer: ["#284826", "#386032", "#528344"],
    faerbt: ["#636b26", "#858931", "#b6b541"], herbst: ["#998225", "#c4aa30", "#dcce56"],
  },
  sanddorn: {
    austrieb: ["#80a26b", "#a6bc94", "#cad7bb"], sommer: ["#5a6b58", "#7a8e76", "#aab4a7"],
    faerbt: ["#7b7d4f", "#9e9c67", "#b6b38c"], herbst: ["#9a853f", "#bca85a", "#d1c683"],
  },
  besenginster: {
    austrieb: ["#517e33", "#6c9e40", "#96c65a"], sommer: ["#305224", "#446e30", "#639340"],
    faerbt: ["#355426", "#486c31", "#699644"], herbst: ["#3c5327", "#4c6a32", "#649742"],
  },
  korbweide: {
    austrieb: ["#7fa94a", "#a2c070", "#c7d89a"], sommer: ["#4a6542", "#668658", "#97ab8a"],
    faerbt: ["#747b3e", "#9a9d4f", "#b8b772"], herbst: ["#9e8a33", "#c4b048", "#d7ce73"],
  },
  traubenholunder: {
    austrieb: ["#6c8e3d", "#8eb24c", "#b5cc74"], sommer: ["#345c27", "#4a7a34", "#69a044"],
    faerbt: ["#657329", "#899334", "#b6be47"], herbst: ["#938029", "#bca834", "#d6cd57"],
  },
  mispel: {
    austrieb: ["#6f9045", "#90b05a", "#b6ca82"], sommer: ["#365127", "#4c6c34", "#6c9045"],
    faerbt: ["#6b5524", "#8a662f", "#b7833e"], herbst: ["#934a21", "#bc622a", "#dd8b47"],
  },
  waldfoehre: { sommer: ["#2c4a30", "#3e6240", "#5c7e56"] },
  schwarzkiefer: { sommer: ["#1c3222", "#284630", "#40604a"] },
  weymouthskiefer: { sommer: ["#2a4a46", "#3c625c", "#5c8078"] },
  eibe: { sommer: ["#18281a", "#223a26", "#36523a"] },
  stechpalme: { sommer: ["#16301c", "#22442a", "#3e6444"] },
  zypresse: { sommer: ["#1e3020", "#2a4029", "#3e5838"] },
  olivenbaum: { sommer: ["#4e5c48", "#6a7a62", "#909e84"] },
  hanfpalme: { sommer: ["#1e3a24", "#2c5032", "#466e48"] },
  lorbeer: { sommer: ["#24402a", "#335636", "#4c744a"] },
  libanonzeder: { sommer: ["#24382e", "#344c40", "#4e6a5a"] },
  magnolie: { sommer: ["#1c3a22", "#2a5030", "#467048"] },
  kamelie: { sommer: ["#173219", "#244826", "#3c6440"] },
  buchs: { sommer: ["#1e3a1e", "#2c4e2a", "#467042"] },
  bergfoehre: { sommer: ["#1e3a24", "#2c4e30", "#466a44"] },
  arve: { sommer: ["#1e3a2e", "#2c5040", "#4a6e5a"] },
  wacholder: { sommer: ["#2a4038", "#3a564a", "#5a7466"] },
  alpenrose: { sommer: ["#24401f", "#30542a", "#4a6e3c"] },
};
