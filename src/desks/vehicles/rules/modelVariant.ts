import { DEFAULT_COLOURS } from './vehicleList'

/** What people write behind a model that leaves it the same one, and its parts the same. */
const VARIANTS = new Set(
  [
    'petrol diesel cng lpg turbo hybrid at mt amt cvt dct ivt manual automatic',
    'bs3 bs4 bs6 bsiii bsiv bsvi abs cbs fi es ks kick self drum disc disk alloy std base dlx',
    'lx lxi ldi vx vxi vdi zx zxi zdi sigma delta zeta alpha era magna sportz asta sx ex gls',
    'hte htk htx gtx xe xm xt xz xma xta xza rxe rxl rxt rxz slx sle zlx gx sv e g s v',
    'crdi vtvt ddis vtec ivtec vvti d4d dts dtsi xtec i3s mhawk revotron car new old',
    // An Alto 800 is the Alto that is no K10, and a Scorpio Classic the one that is no N.
    '800 classic twin seater',
    ...DEFAULT_COLOURS,
  ].flatMap((words) => words.toLowerCase().split(' ')),
)

/** A year, a part of "1.2L", an Activa 6G, an R15 V4, a Scorpio S11, an XUV700 AX7. */
const VARIANT_CODE = /^(?:(?:19|20)\d\d|\d[gl]?|ax\d|[bsvwz]\d\d?)$/

/** Words that belong to another one: "VXI Plus", "i-VTEC", "DTS-i". */
const BESIDE: Readonly<Record<string, RegExp>> = { plus: /./, i: /^(?:vtec|dts)$/ }

/** Whether the words that follow a model tell only which one of that model it is: a Thar Roxx is no Thar. */
export const areVariant = (words: readonly string[]): boolean =>
  words.every(
    (word) =>
      VARIANTS.has(word) ||
      VARIANT_CODE.test(word) ||
      words.some((other) => other !== word && BESIDE[word]?.test(other)),
  )
