import { unitFromSpoken } from '#/masters/items/form/rules/units'
import { soundOf, wordSet } from './sound'

/** The unit codes, each with how people call it in three languages; the first word is what an answer says. */
const SAID: Readonly<Record<string, string>> = {
  KGS: 'kilo kg kgs kilogram kilos किलो કિલો किग्रा',
  GMS: 'gram gm gms grams g ग्राम ગ્રામ graam',
  QTL: 'quintal qtl kuintal क्विंटल ક્વિન્ટલ',
  TON: 'ton tons tonne टन ટન',
  LTR: 'litre liter ltr litres liters l लीटर લિટર',
  MLT: 'ml millilitre मिली એમએલ मिलीलीटर',
  MTR: 'metre meter mtr meters m मीटर મીટર',
  CMS: 'cm centimetre सेंटीमीटर',
  FEET: 'feet foot ft फुट ફૂટ',
  CFT: 'cft घनफुट ઘનફૂટ',
  INCH: 'inch inches इंच ઇંચ',
  PCS: 'piece pieces pcs pc nag nang rim ream dol dolchu balti bucket can jar पीस નંગ नग પીસ',
  SHEET: 'sheet sheets शीट શીટ',
  COIL: 'coil coils कॉइल કોઇલ કૉઇલ',
  DOZ: 'dozen darjan दर्जन ડઝન',
  PAIR: 'pair jodi joda jodo pairs जोड़ी જોડી',
  SET: 'set सेट સેટ',
  PKT: 'packet pkt packets paket pack pouch pouches paucha पाउच પાઉચ पैकेट પેકેટ पैकेटों',
  BOX: 'box boxes peti petiyo dabba dabbo dabbi dabbe dibbe petiyan पेटी डिब्बा પેટી બોક્સ',
  CASE: 'case cases carton cartons ctn केस कार्टन કેસ કાર્ટન',
  BAG: 'bag bags bori boriyan bora katta katte kattu gunny goni theli thelo thela thaila thele बोरी कट्टा થેલી બોરી ગૂણી',
  BTL: 'bottle btl bottles botal बोतल બોટલ બાટલી બોટલો',
  STRIP: 'strip strips patta patte patti पत्ता पत्ते પત્તું પત્તા સ્ટ્રીપ',
  PLT: 'plate plt plates प्लेट પ્લેટ',
  BDL: 'bundle bdl बंडल બંડલ gathri gathdi gaanth ganth gansdi bale bales गांठ ગાંસડી',
  ROLL: 'roll rolls रोल રોલ',
  TIN: 'tin tins टिन ટીન',
}

const CODES = new Map(
  Object.entries(SAID).flatMap(([code, words]) =>
    words.split(' ').map((word) => [soundOf(word), code] as const),
  ),
)

/** "Buckets" are counted as a bucket is. */
const oneOf = (word: string): string => word.replace(/(?<=[a-z]{3})s$/i, '')

/** The code of a unit that was said; null for any other word. */
export const unitIn = (word: string): string | null =>
  // "Per" sounds like "pair", a seat like a sheet, "mm" like "m", "78 no bhav" is a price, a thali a meal, and "कैश" money.
  /^(?:per|no|seats?|thali|mm|[कક]\p{M}?[शશ])$/iu.test(word)
    ? null
    : (CODES.get(soundOf(word)) ?? unitFromSpoken(word) ?? CODES.get(soundOf(oneOf(word))) ?? null)

/** No form offers a case, a sheet or a coil. */
const IN_FORMS = new Map([
  ['CASE', 'BOX'],
  ['SHEET', 'PCS'],
  ['COIL', 'PCS'],
])

/** The unit that an item can be given. */
export const unitInForms = (code: string): string => IN_FORMS.get(code) ?? code

/** As the application reads it again: "gram". */
export const unitWord = (code: string): string => SAID[code]?.split(' ')[0] ?? code

/** Units of goods that are weighed or measured. */
export const WEIGHED: ReadonlySet<string> = new Set([
  'KGS',
  'GMS',
  'QTL',
  'TON',
  'LTR',
  'MLT',
  'MTR',
])

/** What counts other goods, or says more of them: "1 tea packet", "40 patti metformin". */
const CONTAINERS =
  wordSet(`packet pack page pages pej patta patte patti strip box dabba peti tin bottle botal glass cup plate piece roll reel set pair jodi
  bag bori`)

export const isContainerWord = (sound: string): boolean => CONTAINERS.has(sound)
