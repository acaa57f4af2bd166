/*
 * Checks the warnings given for the medicines on one bill, alone and against a patient's allergy
 * note, and the discount kept for the MRP. Most cases are tables that run through found, which
 * builds medicines from salts and flattens each warning into level, effect and items. Those tables
 * compare whole results, so an extra warning fails a case just as a missing one does.
 */
import { expect, it } from 'vitest'
import { drugWarnings, saltNames, warningSentence } from './drugWarnings'
import { mrpDiscountPct } from './mrpDiscount'

// Strengths, brackets and the joining words fall away and the names come out in lower case. A text
// that leaves no name, such as B12, gives an empty list, and so does null.
it.each([
  ['Paracetamol 500 mg + Caffeine 30mg', ['paracetamol', 'caffeine']],
  [
    'Amoxycillin (500mg) and Potassium Clavulanate (125mg)',
    ['amoxycillin', 'potassium clavulanate'],
  ],
  ['Clotrimazole 1%', ['clotrimazole']],
  ['B12', []],
  [null, []],
])('reads the salts of %s', (salt, names) => expect(saltNames(salt)).toEqual(names))

/**
 * The name contains the salt behind a fixed prefix, which found strips again so that the tables
 * can list plain salts.
 */
const medicine = (salt: string) => ({ name: `Brand of ${salt}`, salt })
const found = (salts: string[], allergies = '') =>
  drugWarnings(salts.map(medicine), allergies).map(({ level, effect, items }) => [
    level,
    effect,
    ...items.map((name) => name.replace('Brand of ', '')),
  ])

// The order counts too: high comes before medium, and the items follow the order of the bill.
// Three times the same salt gives one warning with two items, not one for each pair. A note about
// dust and pollen adds nothing.
it.each([
  [
    ['Ibuprofen', 'Warfarin'],
    '',
    [['high', 'raise the risk of bleeding', 'Ibuprofen', 'Warfarin']],
  ],
  [
    ['Lithium', 'Ibuprofen'],
    '',
    [['high', 'raise lithium to a toxic level', 'Lithium', 'Ibuprofen']],
  ],
  [
    ['Ibuprofen', 'Diclofenac'],
    '',
    [['medium', 'give two pain-killers of the same kind', 'Ibuprofen', 'Diclofenac']],
  ],
  [
    ['Paracetamol', 'Paracetamol', 'Paracetamol'],
    'dust and pollen',
    [['medium', 'give the same salt twice', 'Paracetamol', 'Paracetamol']],
  ],
  [
    ['Clopidogrel', 'Omeprazole', 'Amoxycillin'],
    'Penicillin, xy',
    [
      ['high', 'be an allergy for this patient', 'Amoxycillin', 'penicillin'],
      ['medium', 'weaken the effect of clopidogrel', 'Clopidogrel', 'Omeprazole'],
    ],
  ],
])('warns of %j with the allergies "%s"', (salts, allergies, warnings) => {
  expect(found(salts, allergies)).toEqual(warnings)
})

// Each row holds a note, a medicine it must warn of, one it must leave alone, and the word of the
// note to be shown. The second medicine is often a near miss: Acefylline contains the letters cef,
// and Valproate Sodium shares just the sodium with the allergy. In the last row the note names
// nothing but carriers, so potassium does count. The Hindi words are expected without the dot
// below the letter, as allergiesIn removes it.
it.each([
  ['allergic to Penicillin', 'Amoxycillin Trihydrate', 'Azithromycin', 'penicillin'],
  ['penicillin allergy', 'Ampicillin 500 mg', 'Cefixime', 'penicillin'],
  ['Pencillin - rash as a child', 'Piperacillin', 'Paracetamol', 'pencillin'],
  ['NSAIDs', 'Diclofenac Sodium', 'Paracetamol', 'nsaids'],
  ['no pain killers please', 'Ibuprofen', 'Paracetamol', 'pain killers'],
  ['reaction to sulpha drugs', 'Sulphamethoxazole', 'Salbutamol Sulfate', 'sulpha'],
  ['Sulfa drugs', 'Silver Sulphadiazine', 'Salbutamol Sulphate', 'sulfa'],
  ['Allergic to ibuprofen', 'Ibuprofen 400 mg', 'Cetirizine', 'ibuprofen'],
  ['Severe reaction to diclofenac sodium', 'Diclofenac', 'Valproate Sodium', 'diclofenac'],
  ['diabetic; allergic to amoxicillin', 'Amoxycillin', 'Metformin', 'amoxicillin'],
  ['cephalosporins', 'Cefixime', 'Acefylline', 'cephalosporins'],
  ['પેનિસિલિનની એલર્જી', 'Amoxycillin', 'Azithromycin', 'પેનિસિલિન'],
  ['સેફાલોસ્પોરિન', 'Cephalexin', 'Cetirizine', 'સેફાલોસ્પોરિન'],
  ['દુખાવાની દવા ન આપવી', 'Diclofenac', 'Paracetamol', 'દુખાવાની દવા'],
  ['सल्फ़ा से एलर्जी', 'Cotrimoxazole', 'Salbutamol Sulphate', 'सल्फा'],
  ['मधुमेह, पेंसिलीन से दाने', 'Ampicillin', 'Metformin', 'पेंसिलीन'],
  ['एस्पिरिन', 'Aspirin', 'Paracetamol', 'एस्पिरिन'],
  ['डाइक्लोफेनैक सोडियम से सूजन', 'Diclofenac Sodium', 'Valproate Sodium', 'डाइक्लोफेनैक'],
  ['એઝિથ્રોમાયસિનની એલર્જી', 'Azithromycin', 'Erythromycin', 'એઝિથ્રોમાયસિન'],
  ['ब्लड प्रेशर, आइबुप्रोफ़ेन नहीं', 'Ibuprofen 400 mg', 'Amlodipine', 'आइबुप्रोफेन'],
  ['swelling after potassium chloride', 'Potassium Chloride', 'Pantoprazole', 'potassium'],
])('"%s" warns of %s and not of %s', (note, wrong, right, word) => {
  // Both medicines are on the same bill, so this also proves that the second one adds no warning
  // of its own.
  expect(found([wrong, right], note)).toEqual([
    ['high', 'be an allergy for this patient', wrong, word],
  ])
  // A medicine of which only the name is known.
  const named = drugWarnings([{ name: `${wrong} tablet` }, { name: right }], note)
  // Without a salt the warning has to come from the name, even with the word tablet behind it.
  expect(named.map(({ items }) => items)).toEqual([[`${wrong} tablet`, word]])
})

// Spironolactone contains the letters iron, yet must not count as iron, and neither may the
// calcium in Atorvastatin Calcium warn here, whereas Carbonyl Iron does. The other rows show that
// strength, pharmacopoeia marks and the two spellings of amoxicillin do not make another salt.
it.each([
  [['Ciprofloxacin', 'Spironolactone'], []],
  [['Ciprofloxacin', 'Atorvastatin Calcium'], []],
  [['Ciprofloxacin', 'Carbonyl Iron 100mg'], ['be absorbed poorly, so give them 2 hours apart']],
  [['Paracetamol I.P.', 'Paracetamol 650 mg'], ['give the same salt twice']],
  [['Paracetamol (I.P.) 500 mg', 'Paracetamol U.S.P'], ['give the same salt twice']],
  [['Amoxicillin', 'Amoxycillin'], ['give the same salt twice']],
])('%j on one bill', (salts, effects) => {
  expect(found(salts).map(([, effect]) => effect)).toEqual(effects)
})

// In a JavaScript replacement text $& stands for the matched part, and {2} looks like a place to
// fill. The translator passed in returns its text unchanged, so the English sentence can be
// compared. If no warning came back, the value would be undefined and the case would fail.
it('puts names that look like a pattern into its sentence as they are', () => {
  const [warning] = drugWarnings([medicine('Warfarin'), { name: '$& {2}', salt: 'Aspirin' }], null)
  expect(warning && warningSentence(warning, (text) => text)).toBe(
    'Brand of Warfarin with $& {2} can raise the risk of bleeding. Ask the pharmacist before you sell both.',
  )
})

// Text and numbers are both accepted, and a leading zero does no harm. A value that is too high, a
// fraction, a word or a missing value gives 0, so no discount is taken: 50 passes and 55 does not.
it.each([
  ['7', 7],
  ['07', 7],
  [50, 50],
  [55, 0],
  [7.5, 0],
  ['ten', 0],
  [undefined, 0],
])('takes %s as %i per cent off the MRP', (kept, pct) => {
  expect(mrpDiscountPct({ mrpDiscountPct: kept })).toBe(pct)
})
