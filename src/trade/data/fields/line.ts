/*
 * Describes what one line of a bill or document can keep beyond its usual columns, as a table that
 * `fields.ts` files under the place `line`. A field that is limited to certain documents names
 * `SALES_DOCS`, which leaves the challan out; one without `docs` sets no such limit. `print` marks
 * what may appear on paper, so the margin scheme fields, which tell what the shop paid, do not
 * carry it. The ornament fields form the group `jewel`: `jewelFields` gives what is entered, with
 * the same rules as on the item, and `worked` gives the amounts beside it.
 */
import type { FieldBody } from './fieldBody'
import {
  FRAME_MATERIALS,
  FRAME_SIZE_RULE,
  jewelFields,
  LENS_TYPES,
  PERCENT_RULE,
  SALES_DOCS,
  SQFT_RULE,
} from './shared'

/**
 * Builds the field for an amount that belongs to an ornament's price, such as the metal value or
 * the wastage. It shares `docs` and the group `jewel` with the fields that are entered, but is
 * hidden. The amounts are whole paise, so 1250.50 rupees is kept as 125050 and no fraction gets
 * lost in a sum; what is entered in rupees is text under `RUPEE_RULE` instead. With `min: 0` an
 * amount of nothing is allowed and a negative one is out of range, so a discount on making is kept
 * as a positive number. There is no upper limit here.
 */
const worked = (label: FieldBody['label']): FieldBody => ({
  type: 'int',
  label,
  min: 0,
  docs: SALES_DOCS,
  group: 'jewel',
  hidden: true,
})

/** Kept with one line of a bill or document. */
export const LINE_FIELDS = {
  warrantyTill: {
    type: 'date',
    label: ['Warranty till', 'वारंटी कब तक', 'વોરંટી ક્યાં સુધી'],
    print: true,
  },
  warrantyMonths: {
    type: 'int',
    label: ['Warranty months', 'वारंटी महीने', 'વોરંટી મહિના'],
    min: 1,
    max: 240,
    hidden: true,
  },
  warrantyAuto: {
    type: 'bool',
    label: ['Warranty from the bill day', 'वारंटी बिल के दिन से', 'વોરંટી બિલના દિવસથી'],
    hidden: true,
  },
  partNo: {
    type: 'upper',
    label: ['Part no.', 'पार्ट नं.', 'પાર્ટ નં.'],
    max: 40,
    docs: SALES_DOCS,
    print: true,
  },
  freeServices: {
    type: 'int',
    label: ['Free services', 'मुफ़्त सर्विस', 'મફત સર્વિસ'],
    min: 1,
    max: 20,
    docs: SALES_DOCS,
    print: true,
  },

  coverSqft: {
    type: 'text',
    label: ['Sq ft in one box', 'एक बॉक्स में sq ft', 'એક બોક્સમાં sq ft'],
    ...SQFT_RULE,
    docs: SALES_DOCS,
  },
  areaSqft: {
    type: 'text',
    label: ['Area to cover (sq ft)', 'कितनी जगह (sq ft)', 'કેટલી જગ્યા (sq ft)'],
    ...SQFT_RULE,
    docs: SALES_DOCS,
  },
  wastagePct: {
    type: 'text',
    label: ['Extra for cutting %', 'कटाई के लिए ज़्यादा %', 'કટિંગ માટે વધારે %'],
    ...PERCENT_RULE,
    docs: SALES_DOCS,
  },
  shadeNo: {
    type: 'upper',
    label: ['Shade / lot no.', 'शेड / लॉट नं.', 'શેડ / લોટ નં.'],
    max: 30,
    docs: SALES_DOCS,
    print: true,
  },
  grade: {
    type: 'text',
    label: ['Grade', 'ग्रेड', 'ગ્રેડ'],
    max: 30,
    docs: SALES_DOCS,
    print: true,
  },
  tintBase: {
    type: 'text',
    label: ['Tint base', 'टिंट बेस', 'ટિન્ટ બેઝ'],
    max: 40,
    docs: SALES_DOCS,
    print: true,
  },
  tintColorants: {
    type: 'text',
    label: ['Tint colorants', 'टिंट के रंग', 'ટિન્ટના રંગ'],
    max: 120,
    docs: SALES_DOCS,
    print: true,
  },
  finish: {
    type: 'text',
    label: ['Finish', 'फ़िनिश', 'ફિનિશ'],
    max: 60,
    docs: SALES_DOCS,
    print: true,
  },
  madeSize: {
    type: 'text',
    label: ['Made to size', 'नाप के अनुसार', 'માપ પ્રમાણે'],
    max: 60,
    docs: SALES_DOCS,
    print: true,
  },
  ratings: {
    type: 'text',
    label: ['Rating', 'रेटिंग', 'રેટિંગ'],
    max: 60,
    docs: SALES_DOCS,
    print: true,
  },
  isiNo: {
    type: 'upper',
    label: ['ISI / BIS no.', 'ISI / BIS नं.', 'ISI / BIS નં.'],
    max: 30,
    docs: SALES_DOCS,
    print: true,
  },
  boxCount: {
    type: 'int',
    label: ['Boxes', 'डिब्बे', 'બૉક્સ'],
    min: 1,
    max: 999,
    docs: SALES_DOCS,
    print: true,
  },
  boxGrams: {
    type: 'int',
    label: ['Grams in one box', 'एक डिब्बे में ग्राम', 'એક બૉક્સમાં ગ્રામ'],
    min: 1,
    max: 100_000,
    docs: SALES_DOCS,
    print: true,
  },

  lensType: {
    type: 'select',
    label: ['Lens type', 'लेंस का प्रकार', 'લેન્સનો પ્રકાર'],
    options: LENS_TYPES,
    docs: SALES_DOCS,
    print: true,
  },
  frameSize: {
    type: 'text',
    label: ['Frame size', 'फ़्रेम साइज़', 'ફ્રેમ સાઇઝ'],
    ...FRAME_SIZE_RULE,
    docs: SALES_DOCS,
    print: true,
  },
  frameColour: {
    type: 'text',
    label: ['Frame colour', 'फ़्रेम का रंग', 'ફ્રેમનો રંગ'],
    max: 40,
    docs: SALES_DOCS,
    print: true,
  },
  frameMaterial: {
    type: 'select',
    label: ['Frame material', 'फ़्रेम किससे बना', 'ફ્રેમ શેનું'],
    options: FRAME_MATERIALS,
    docs: SALES_DOCS,
    print: true,
  },

  tagNo: {
    type: 'upper',
    label: ['Tag no.', 'टैग नं.', 'ટૅગ નં.'],
    max: 30,
    docs: SALES_DOCS,
    group: 'jewel',
  },
  ...jewelFields({ docs: SALES_DOCS, group: 'jewel' }),
  ratePaise: worked(['Rate per gram', 'प्रति ग्राम रेट', 'પ્રતિ ગ્રામ ભાવ']),
  metalPaise: worked(['Metal value', 'धातु की कीमत', 'ધાતુની કિંમત']),
  makingPaise: worked(['Making charge', 'मजूरी', 'ઘડામણ']),
  stonePaise: worked(['Stone value', 'नग की कीमत', 'નંગની કિંમત']),
  wastagePaise: worked(['Wastage', 'घट', 'ઘટ']),
  makingDiscPaise: worked(['Discount on making', 'मजूरी पर छूट', 'ઘડામણ પર છૂટ']),

  vChassisNo: {
    type: 'upper',
    label: ['Chassis no.', 'चेसिस नं.', 'ચેસિસ નં.'],
    max: 25,
    docs: SALES_DOCS,
    print: true,
  },
  vEngineNo: {
    type: 'upper',
    label: ['Engine no.', 'इंजन नं.', 'એન્જિન નં.'],
    max: 25,
    docs: SALES_DOCS,
    print: true,
  },
  vKeyNo: {
    type: 'upper',
    label: ['Key no.', 'चाबी नं.', 'ચાવી નં.'],
    max: 25,
    print: true,
  },
  vBatteryNo: {
    type: 'upper',
    label: ['Battery no.', 'बैटरी नं.', 'બેટરી નં.'],
    max: 30,
    print: true,
  },
  vColour: {
    type: 'text',
    label: ['Colour', 'रंग', 'રંગ'],
    max: 40,
    docs: SALES_DOCS,
    print: true,
  },

  vMarginCostRs: {
    type: 'text',
    label: ['Used vehicle: bought for (₹)', 'पुरानी गाड़ी: कितने में ली (₹)', 'જૂનું વાહન: કેટલામાં લીધું (₹)'],
    max: 12,
  },
  vMarginSource: {
    type: 'select',
    label: ['Bought from', 'किससे ली', 'કોની પાસેથી લીધું'],
    options: [
      ['PRIVATE', ['A private person', 'आम आदमी', 'સામાન્ય વ્યક્તિ']],
      ['REGISTERED', ['A GST-registered seller', 'GST वाला विक्रेता', 'GST વાળો વેચનાર']],
    ],
  },
  vMarginItc: {
    type: 'bool',
    label: [
      'No input tax credit taken on this vehicle',
      'इस गाड़ी पर इनपुट टैक्स क्रेडिट नहीं लिया',
      'આ વાહન પર ઇનપુટ ટેક્સ ક્રેડિટ લીધી નથી',
    ],
  },
  vMarginRate: {
    type: 'select',
    label: ['GST on the margin', 'मार्जिन पर GST', 'માર્જિન પર GST'],
    options: [
      ['12', ['12%', '12%', '12%']],
      ['18', ['18%', '18%', '18%']],
    ],
  },
  vMarginWhy: {
    type: 'text',
    label: ['Margin scheme note', 'मार्जिन स्कीम का नोट', 'માર્જિન સ્કીમની નોંધ'],
    max: 200,
  },
  uMarginCostRs: {
    type: 'text',
    label: [
      'Used item: bought for (₹)',
      'पुराना आइटम: कितने में लिया (₹)',
      'જૂની આઇટમ: કેટલામાં લીધી (₹)',
    ],
    max: 12,
  },
  uMarginItc: {
    type: 'bool',
    label: [
      'No input tax credit taken on this item',
      'इस आइटम पर इनपुट टैक्स क्रेडिट नहीं लिया',
      'આ આઇટમ પર ઇનપુટ ટેક્સ ક્રેડિટ લીધી નથી',
    ],
  },
  uMarginWhy: {
    type: 'text',
    label: ['Margin scheme note', 'मार्जिन स्कीम का नोट', 'માર્જિન સ્કીમની નોંધ'],
    max: 200,
  },
  pureAgentReceipt: {
    type: 'text',
    label: ['Receipt no.', 'रसीद नं.', 'રસીદ નં.'],
    max: 40,
    hidden: true,
  },
} as const satisfies Record<string, FieldBody>
