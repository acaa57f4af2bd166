/*
 * Holds the rules, option lists and document lists that the field tables have in common, so that a
 * value accepted in one place is accepted in another. Rules are spread into a field after its type
 * and label; option lists are named in `options`. Decimals stay text and are held to a pattern,
 * which keeps them exactly as typed. `prescriptionFields` and `jewelFields` build new bodies on
 * each call and put the extras of the place last, so a place can override anything.
 */
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { FieldBody } from './fieldBody'

/**
 * The part of a field that limits its text. The constants below are checked against it with
 * `satisfies`.
 */
type Rule = Pick<TradeFieldDef, 'max' | 'strict' | 'pattern' | 'hint'>
/**
 * Each option is the value that is kept, followed by its label in three languages. Labels may be
 * reworded, but a changed value no longer matches what records already hold.
 */
type Options = NonNullable<TradeFieldDef['options']>

/** Bills, and what comes before and after them. */
export const BILL_AND_QUOTES: readonly DocKind[] = [
  'invoice',
  'quotation',
  'estimate',
  'proforma',
  'creditNote',
]

/** What a customer is told before the bill. */
export const QUOTES_AND_ORDERS: readonly DocKind[] = [
  'quotation',
  'estimate',
  'proforma',
  'salesOrder',
]

/**
 * Six kinds of document. The challan is not among them; `SALES_AND_CHALLANS` adds it.
 */
export const SALES_DOCS: readonly DocKind[] = [...BILL_AND_QUOTES, 'salesOrder']

/**
 * Whoever earns on a sale is named where it begins. A bill that is made from an order or a challan takes him over, and
 * asks for nobody itself.
 */
export const SALES_AND_CHALLANS: readonly DocKind[] = [...SALES_DOCS, 'challan']

/**
 * The longest match, 99999.999, has 9 characters, which is the `max`. 10.250 and 7 fit, while 10.
 * and .5 do not.
 */
export const GRAM_WEIGHT_RULE = {
  max: 9,
  strict: true,
  pattern: '^\\d{1,5}(\\.\\d{1,3})?$',
  hint: ['Grams, e.g. 10.250', 'ग्राम, जैसे 10.250', 'ગ્રામ, જેમ કે 10.250'],
} satisfies Rule

/**
 * The sign is optional, so -1.25, +2 and 0.75 all fit. A third decimal does not.
 */
export const RX_POWER_RULE = {
  max: 7,
  strict: true,
  pattern: '^[+-]?\\d{1,2}(\\.\\d{1,2})?$',
  hint: ['e.g. -1.25', 'जैसे -1.25', 'જેમ કે -1.25'],
} satisfies Rule

/** What the money rules can read: a text that they cannot would price the line wrongly. */
export const RUPEE_RULE = {
  max: 12,
  strict: true,
  pattern: '^\\d{1,9}(\\.\\d{1,2})?$',
  hint: ['Rupees, e.g. 1250.50', 'रुपये, जैसे 1250.50', 'રૂપિયા, જેમ કે 1250.50'],
} satisfies Rule

/**
 * The longest match, 999.99, fills the 6 characters. The per cent sign is not part of the text.
 */
export const PERCENT_RULE = {
  max: 6,
  strict: true,
  pattern: '^\\d{1,3}(\\.\\d{1,2})?$',
  hint: ['Per cent, e.g. 2.5', 'प्रतिशत, जैसे 2.5', 'ટકા, જેમ કે 2.5'],
} satisfies Rule

/**
 * Up to 6 digits and 3 decimals, 10 characters with the point, as `max` says.
 */
export const SQFT_RULE = {
  max: 10,
  strict: true,
  pattern: '^\\d{1,6}(\\.\\d{1,3})?$',
  hint: ['Square feet, e.g. 15.5', 'वर्ग फुट, जैसे 15.5', 'ચોરસ ફૂટ, જેમ કે 15.5'],
} satisfies Rule

/**
 * Two, two and three digits with hyphens. Unlike the rules above it is not `strict`, and `max`
 * leaves room beyond the 9 characters of a match.
 */
export const FRAME_SIZE_RULE = {
  max: 20,
  pattern: '^\\d{2}-\\d{2}-\\d{3}$',
  hint: [
    'e.g. 52-18-140 (lens width - bridge - arm)',
    'जैसे 52-18-140 (लेंस चौड़ाई - ब्रिज - डंडी)',
    'જેમ કે 52-18-140 (લેન્સ પહોળાઈ - બ્રિજ - દાંડી)',
  ],
} satisfies Rule

/**
 * The customer's `foodPref` spreads this list and adds Jain to it, so a mark added here appears
 * there as well as on the item.
 */
export const FOOD_MARKS: Options = [
  ['veg', ['Veg', 'शाकाहारी', 'શાકાહારી']],
  ['nonveg', ['Non-veg', 'मांसाहारी', 'માંસાહારી']],
  ['egg', ['Egg', 'अंडा', 'ઈંડું']],
]

/**
 * Closes both lists below that use it, so it has to stand above them.
 */
const OTHER: Options[number] = ['other', ['Other', 'दूसरा', 'બીજું']]

/**
 * The item and the line share this list, so a type kept on an item is also an option on its line.
 */
export const LENS_TYPES: Options = [
  ['single', ['Single vision', 'सिंगल विज़न', 'સિંગલ વિઝન']],
  ['bifocal', ['Bifocal', 'बाइफोकल', 'બાયફોકલ']],
  ['progressive', ['Progressive', 'प्रोग्रेसिव', 'પ્રોગ્રેસિવ']],
  ['contact', ['Contact lens', 'कॉन्टैक्ट लेंस', 'કોન્ટેક્ટ લેન્સ']],
  OTHER,
]

export const FRAME_MATERIALS: Options = [
  ['metal', ['Metal', 'धातु', 'મેટલ']],
  ['plastic', ['Plastic / acetate', 'प्लास्टिक / एसीटेट', 'પ્લાસ્ટિક / એસીટેટ']],
  ['tr90', ['TR90 / flexible', 'TR90 / लचीला', 'TR90 / લચીલું']],
  ['titanium', ['Titanium', 'टाइटेनियम', 'ટાઇટેનિયમ']],
  ['rimless', ['Rimless', 'रिमलेस', 'રિમલેસ']],
  OTHER,
]

/**
 * Text and not numbers, since 1.50 as a number would show as 1.5. The same text serves as value
 * and as label in each language.
 */
export const LENS_INDEXES: Options = ['1.50', '1.56', '1.60', '1.67', '1.74'].map((index) => [
  index,
  [index, index, index],
])

/**
 * '3' becomes the value '3' with the label "3 monthly instalments". The list starts at 2, so the
 * plural is right throughout.
 */
export const INSTALMENTS: Options = ['2', '3', '4', '6', '9', '12', '18', '24'].map((count) => [
  count,
  [`${count} monthly instalments`, `${count} मासिक किस्तें`, `${count} માસિક હપ્તા`],
])

export const METALS: Options = [
  ['GOLD', ['Gold', 'सोना', 'સોનું']],
  ['SILVER', ['Silver', 'चाँदी', 'ચાંદી']],
  ['PLATINUM', ['Platinum', 'प्लैटिनम', 'પ્લેટિનમ']],
]

/**
 * Private, so other modules get these fields through `prescriptionFields`. Powers are signed text,
 * while an axis is a whole number of degrees from 1 to 180; 0 is out of range because that axis is
 * written as 180.
 */
const PRESCRIPTION = {
  rxRightSph: {
    type: 'text',
    label: ['Right eye SPH', 'दायीं आँख SPH', 'જમણી આંખ SPH'],
    ...RX_POWER_RULE,
  },
  rxRightCyl: {
    type: 'text',
    label: ['Right eye CYL', 'दायीं आँख CYL', 'જમણી આંખ CYL'],
    ...RX_POWER_RULE,
  },
  rxRightAxis: {
    type: 'int',
    label: ['Right eye AXIS', 'दायीं आँख AXIS', 'જમણી આંખ AXIS'],
    min: 1,
    max: 180,
  },
  rxRightAdd: {
    type: 'text',
    label: ['Right eye ADD', 'दायीं आँख ADD', 'જમણી આંખ ADD'],
    ...RX_POWER_RULE,
  },
  rxLeftSph: {
    type: 'text',
    label: ['Left eye SPH', 'बायीं आँख SPH', 'ડાબી આંખ SPH'],
    ...RX_POWER_RULE,
  },
  rxLeftCyl: {
    type: 'text',
    label: ['Left eye CYL', 'बायीं आँख CYL', 'ડાબી આંખ CYL'],
    ...RX_POWER_RULE,
  },
  rxLeftAxis: {
    type: 'int',
    label: ['Left eye AXIS', 'बायीं आँख AXIS', 'ડાબી આંખ AXIS'],
    min: 1,
    max: 180,
  },
  rxLeftAdd: {
    type: 'text',
    label: ['Left eye ADD', 'बायीं आँख ADD', 'ડાબી આંખ ADD'],
    ...RX_POWER_RULE,
  },
  rxPd: { type: 'text', label: ['PD (mm)', 'PD (मिमी)', 'PD (મિમી)'], max: 9 },
  rxBy: { type: 'text', label: ['Prescribed by', 'किसने लिखा', 'કોણે લખ્યું'], max: 60 },
  rxDate: {
    type: 'date',
    label: ['Prescription date', 'पर्चे की तारीख', 'પ્રિસ્ક્રિપ્શન તારીખ'],
  },
} as const satisfies Record<string, FieldBody>

/**
 * `Object.fromEntries` forgets the exact keys. This type, with the cast below, brings them back,
 * so a table that spreads the fields still knows their names.
 */
type RxKey = keyof typeof PRESCRIPTION

/** The prescription fields, each with what its place adds. */
export const prescriptionFields = (extra: Partial<FieldBody> = {}): Record<RxKey, FieldBody> =>
  Object.fromEntries(
    Object.entries(PRESCRIPTION).map(([key, body]) => [key, { ...body, ...extra }]),
  ) as Record<RxKey, FieldBody>

/**
 * `extra` comes after `rule` and wins. `making` depends on this: it keeps the rupee pattern but
 * replaces the hint, as its number may also be a percentage.
 */
const jewelText = (
  label: FieldBody['label'],
  rule: Partial<FieldBody>,
  extra: Partial<FieldBody>,
): FieldBody => ({ type: 'text', label, ...rule, ...extra })

/** What an ornament is priced by: the same on the item and on the line it is sold on. */
export const jewelFields = (extra: Partial<FieldBody> = {}) =>
  ({
    metal: { type: 'select', label: ['Metal', 'धातु', 'ધાતુ'], options: METALS, ...extra },
    purity: {
      type: 'upper',
      label: ['Purity', 'शुद्धता', 'શુદ્ધતા'],
      max: 8,
      pattern: '^(\\d{1,2}K|\\d{3})$',
      hint: ['e.g. 22K, 916 or 925', 'जैसे 22K, 916 या 925', 'જેમ કે 22K, 916 અથવા 925'],
      ...extra,
    },
    grossWt: jewelText(
      ['Gross weight (g)', 'कुल वज़न (ग्राम)', 'કુલ વજન (ગ્રામ)'],
      GRAM_WEIGHT_RULE,
      extra,
    ),
    stoneWt: jewelText(
      ['Stone weight (g)', 'स्टोन का वज़न (ग्राम)', 'સ્ટોનનું વજન (ગ્રામ)'],
      GRAM_WEIGHT_RULE,
      extra,
    ),
    netWt: jewelText(['Net weight (g)', 'नेट वज़न (ग्राम)', 'નેટ વજન (ગ્રામ)'], GRAM_WEIGHT_RULE, extra),
    makingMode: {
      type: 'select',
      label: ['Making charge is', 'मेकिंग चार्ज का तरीका', 'ઘડામણની રીત'],
      options: [
        ['PER_GRAM', ['Per gram', 'प्रति ग्राम', 'પ્રતિ ગ્રામ']],
        ['PERCENT', ['% of the metal', 'धातु का %', 'ધાતુના %']],
        ['FLAT', ['For the piece', 'पूरे गहने पर', 'આખા દાગીના પર']],
      ],
      ...extra,
    },
    making: jewelText(['Making charge', 'मेकिंग चार्ज', 'ઘડામણ'], RUPEE_RULE, {
      hint: [
        'A number, e.g. 450 or 12.5',
        'एक संख्या, जैसे 450 या 12.5',
        'એક આંકડો, જેમ કે 450 અથવા 12.5',
      ],
      ...extra,
    }),
    stoneValue: jewelText(['Stone value', 'स्टोन का दाम', 'સ્ટોનનો ભાવ'], RUPEE_RULE, extra),
    huid: {
      type: 'upper',
      label: ['HUID', 'HUID', 'HUID'],
      max: 6,
      strict: true,
      pattern: '^[A-Za-z0-9]{6}$',
      hint: ['6 letters or digits', '6 अक्षर या अंक', '6 અક્ષર અથવા આંકડા'],
      ...extra,
    },
    wastage: jewelText(['Wastage %', 'घट %', 'ઘટ %'], PERCENT_RULE, extra),
    makingDisc: jewelText(
      ['Discount on making %', 'मेकिंग चार्ज पर छूट %', 'ઘડામણ પર ડિસ્કાઉન્ટ %'],
      PERCENT_RULE,
      extra,
    ),
  }) satisfies Record<string, FieldBody>
