/*
 * Describes the trade fields that an item can have, as one table whose keys are the field keys.
 * `fields.ts` files the table under the place `item`, so `brand` here is looked up as `item.brand`
 * there. Values that the item keeps in a column of its own are built by `column`, which points
 * `store` at that column and hides the field; the others are written out, with rules and option
 * lists taken from `shared`. The ornament fields come from `jewelFields` and are spread in at the
 * end. `column` has to stand above the table, which calls it while the module loads.
 */
import type { FieldBody } from './fieldBody'
import {
  FOOD_MARKS,
  FRAME_MATERIALS,
  FRAME_SIZE_RULE,
  jewelFields,
  LENS_INDEXES,
  LENS_TYPES,
  SQFT_RULE,
} from './shared'

/** The item form has a box of its own for what the item keeps in a column. */
const column = (name: string, label: FieldBody['label']): FieldBody => ({
  type: 'text',
  label,
  store: `column:${name}`,
  hidden: true,
})

/**
 * `column('brand', …)` gives a hidden text field with the store `column:brand`. Several keys exist
 * in `LINE_FIELDS` too, but with limits of their own: `warrantyMonths` ends at 120 here and at 240
 * there, `finish` takes 120 characters here, for a list with commas, and 60 there, for one finish.
 * Where both must agree, as for `coverSqft` or `frameSize`, they share a rule. The counts of
 * months, services and days start at 1, so 0 is out of range. `jewelFields()` is spread last and
 * would replace an entry above it with the same key.
 */
export const ITEM_FIELDS = {
  brand: column('brand', ['Brand', 'ब्रांड', 'બ્રાન્ડ']),
  articleNo: column('articleNo', ['Article no.', 'आर्टिकल नं.', 'આર્ટિકલ નં.']),
  season: column('season', ['Season', 'सीज़न', 'સીઝન']),
  gender: column('gender', ['For', 'किसके लिए', 'કોના માટે']),
  saltComposition: column('saltComposition', [
    'Salt / composition',
    'सॉल्ट / कंपोज़िशन',
    'સોલ્ટ / કમ્પોઝિશન',
  ]),
  drugSchedule: column('drugSchedule', ['Schedule', 'शेड्यूल', 'શેડ્યૂલ']),

  foodMark: {
    type: 'select',
    label: ['Food mark', 'वेज / नॉन-वेज', 'વેજ / નોન-વેજ'],
    options: FOOD_MARKS,
  },
  addOnIds: {
    type: 'items',
    label: ['Add-ons', 'साथ में (ऐड-ऑन)', 'સાથે (ઍડ-ઑન)'],
    max: 20,
  },
  notePresets: {
    type: 'list',
    label: ['Kitchen notes', 'रसोई के नोट', 'રસોડાની નોંધ'],
    max: 8,
  },
  tracksStock: {
    type: 'bool',
    label: ['Keep stock of this item', 'इस आइटम का स्टॉक रखें', 'આ આઇટમનો સ્ટોક રાખો'],
  },

  fabric: { type: 'text', label: ['Fabric', 'कपड़ा', 'કાપડ'], max: 60 },
  designNo: { type: 'upper', label: ['Design no.', 'डिज़ाइन नं.', 'ડિઝાઇન નં.'], max: 30 },
  quality: { type: 'text', label: ['Quality', 'क्वालिटी', 'ક્વોલિટી'], max: 60 },

  modelNo: { type: 'upper', label: ['Model no.', 'मॉडल नं.', 'મોડેલ નં.'], max: 40 },
  warrantyMonths: {
    type: 'int',
    label: ['Warranty (months)', 'वारंटी (महीने)', 'વોરંટી (મહિના)'],
    min: 1,
    max: 120,
  },
  rack: { type: 'upper', label: ['Rack', 'रैक', 'રૅક'], max: 20 },
  manufacturer: {
    type: 'text',
    label: ['Manufacturer', 'बनाने वाली कंपनी', 'બનાવનાર કંપની'],
    max: 80,
  },
  packSize: { type: 'text', label: ['Pack size', 'पैक साइज़', 'પેક સાઇઝ'], max: 30 },
  coldChain: {
    type: 'bool',
    label: ['Keep cold (2-8 °C)', 'ठंडा रखें (2-8 °C)', 'ઠંડું રાખો (2-8 °C)'],
  },
  expiryOn: { type: 'date', label: ['Best before', 'कब तक अच्छा', 'ક્યાં સુધી સારું'], more: true },
  lotOnly: {
    type: 'bool',
    label: [
      'Lot / shade no. only, no expiry',
      'सिर्फ़ लॉट / शेड नं., एक्सपायरी नहीं',
      'ફક્ત લૉટ / શેડ નં., એક્સપાયરી નહીં',
    ],
  },

  coverSqft: {
    type: 'text',
    label: ['Sq ft in one box', 'एक बॉक्स में sq ft', 'એક બોક્સમાં sq ft'],
    ...SQFT_RULE,
  },
  finish: {
    type: 'text',
    label: ['Finishes, with commas', 'फ़िनिश, कॉमा लगाकर', 'ફિનિશ, અલ્પવિરામ સાથે'],
    max: 120,
  },
  madeSize: { type: 'text', label: ['Size', 'साइज़', 'સાઇઝ'], max: 40 },
  shadeNo: { type: 'upper', label: ['Shade code', 'शेड कोड', 'શેડ કોડ'], max: 30 },
  calibre: { type: 'upper', label: ['Calibre', 'कैलिबर', 'કેલિબર'], max: 20 },
  grade: { type: 'text', label: ['Grade', 'ग्रेड', 'ગ્રેડ'], max: 30 },
  ratings: {
    type: 'text',
    label: ['Rating (watt, amp, volt)', 'रेटिंग (वॉट, एम्पियर, वोल्ट)', 'રેટિંગ (વૉટ, એમ્પિયર, વોલ્ટ)'],
    max: 40,
  },
  isiNo: { type: 'upper', label: ['ISI / BIS no.', 'ISI / BIS नं.', 'ISI / BIS નં.'], max: 30 },
  freeServices: {
    type: 'int',
    label: ['Free services', 'मुफ़्त सर्विस', 'મફત સર્વિસ'],
    min: 1,
    max: 20,
  },
  publisher: { type: 'text', label: ['Publisher', 'प्रकाशक', 'પ્રકાશક'], max: 80 },
  licenceNo: {
    type: 'upper',
    label: ['CIB / FCO reg. no.', 'CIB / FCO रजि. नं.', 'CIB / FCO રજિ. નં.'],
    max: 40,
  },

  lensType: {
    type: 'select',
    label: ['Lens type', 'लेंस का प्रकार', 'લેન્સનો પ્રકાર'],
    options: LENS_TYPES,
  },
  lensIndex: {
    type: 'select',
    label: ['Lens index', 'लेंस इंडेक्स', 'લેન્સ ઇન્ડેક્સ'],
    options: LENS_INDEXES,
  },
  lensCoating: { type: 'text', label: ['Coating', 'कोटिंग', 'કોટિંગ'], max: 40 },
  lensPower: { type: 'text', label: ['Power', 'पावर', 'પાવર'], max: 20 },
  replaceDays: {
    type: 'int',
    label: ['Replace after (days)', 'कितने दिन बाद बदलें', 'કેટલા દિવસ પછી બદલો'],
    min: 1,
    max: 730,
    more: true,
  },
  frameSize: {
    type: 'text',
    label: ['Frame size', 'फ़्रेम साइज़', 'ફ્રેમ સાઇઝ'],
    ...FRAME_SIZE_RULE,
  },
  frameColour: { type: 'text', label: ['Frame colour', 'फ़्रेम का रंग', 'ફ્રેમનો રંગ'], max: 40 },
  frameMaterial: {
    type: 'select',
    label: ['Frame material', 'फ़्रेम किससे बना', 'ફ્રેમ શેનું'],
    options: FRAME_MATERIALS,
  },

  tagNo: { type: 'upper', label: ['Tag no.', 'टैग नं.', 'ટેગ નં.'], max: 30 },
  ...jewelFields(),
} as const satisfies Record<string, FieldBody>
