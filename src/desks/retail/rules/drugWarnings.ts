/*
 * Finds medicines on one bill that clash with each other, repeat a salt or meet a noted allergy,
 * and words each finding for the seller. Every medicine is first reduced to its salt names in one
 * spelling and to the sides it takes in a fixed table of interactions. Generators then yield the
 * warnings pair by pair, followed by the allergies, and the caller drops repeats and puts the high
 * level first. The table and the salts have to share one spelling, or a match is missed.
 */
import { trk } from '#/i18n/tr'
import { allergenIn, allergiesIn, type Allergy } from './allergies'
import { holds, list, oneSpelling, PAIN_KILLERS, type Words } from './drugWords'

export interface DrugWarning {
  kind: 'interaction' | 'duplicate' | 'allergy'
  level: 'high' | 'medium'
  /** Two medicines as the bill names them; with an allergy, the medicine and the patient's word. */
  items: readonly [string, string]
  /**
   * A verb phrase that completes "can" or "may" in the sentence, kept untranslated until then.
   */
  effect: string
}

interface Medicine {
  name: string
  /** Its composition, as the packet says it. */
  salt?: string | null | undefined
}

/**
 * Stands on both sides of the table: as the other medicine beside lithium, and as the first beside
 * those that raise potassium.
 */
const PRESSURE = list(
  'enalapril, ramipril, lisinopril, perindopril, losartan, telmisartan, olmesartan, valsartan, irbesartan, candesartan',
)

interface Interaction {
  one: Words
  other: Words
  level: DrugWarning['level']
  effect: string
}

/**
 * A pair matches in either order, so each clash is entered once. A name with "ph" or "y" has to go
 * through `list` to meet the salts' spelling; the bare arrays hold neither.
 */
const INTERACTIONS: readonly Interaction[] = [
  {
    one: list('warfarin, acenocoumarol'),
    other: PAIN_KILLERS,
    level: 'high',
    effect: trk('raise the risk of bleeding'),
  },
  {
    one: list('sildenafil, tadalafil, vardenafil'),
    other: list('isosorbide, nitroglycerin, glyceryl trinitrate, nitroglycerine, nicorandil'),
    level: 'high',
    effect: trk('drop the blood pressure dangerously'),
  },
  {
    one: ['methotrexate'],
    other: list('trimethoprim, cotrimoxazole, sulfamethoxazole'),
    level: 'high',
    effect: trk('harm the blood cells'),
  },
  {
    one: ['lithium'],
    other: [...PAIN_KILLERS, ...PRESSURE],
    level: 'high',
    effect: trk('raise lithium to a toxic level'),
  },
  {
    one: list('simvastatin, lovastatin'),
    other: list('clarithromycin, itraconazole, ketoconazole'),
    level: 'high',
    effect: trk('cause serious muscle damage'),
  },
  {
    one: ['allopurinol'],
    other: list('azathioprine, mercaptopurine'),
    level: 'high',
    effect: trk('raise the toxicity of the second medicine'),
  },
  {
    one: ['tramadol'],
    other: list('fluoxetine, sertraline, paroxetine, escitalopram, citalopram, fluvoxamine'),
    level: 'medium',
    effect: trk('cause serotonin syndrome or fits'),
  },
  {
    one: PRESSURE,
    other: list('spironolactone, eplerenone, amiloride, potassium chloride'),
    level: 'medium',
    effect: trk('raise the potassium in the blood'),
  },
  {
    one: ['clopidogrel'],
    other: list('omeprazole, esomeprazole'),
    level: 'medium',
    effect: trk('weaken the effect of clopidogrel'),
  },
  {
    one: ['digoxin'],
    other: list('amiodarone, verapamil, clarithromycin'),
    level: 'medium',
    effect: trk('raise digoxin to a toxic level'),
  },
  {
    one: list(
      'ciprofloxacin, levofloxacin, ofloxacin, norfloxacin, doxycycline, tetracycline, minocycline',
    ),
    other: list('ferrous, iron, calcium, magnesium, aluminium, aluminum, zinc'),
    level: 'medium',
    effect: trk('be absorbed poorly, so give them 2 hours apart'),
  },
]

const SAME_SALT = trk('give the same salt twice')
const SAME_KIND = trk('give two pain-killers of the same kind')

/**
 * {0} and {1} are the items and {2} the effect, which the allergy sentence does without.
 */
const SENTENCES = {
  allergy: trk(
    'Allergy noted for this patient: {1}. {0} may not suit them. Ask the pharmacist before you sell it.',
  ),
  duplicate: trk('{0} and {1} may {2}. Check before you sell both.'),
  interaction: trk('{0} with {1} can {2}. Ask the pharmacist before you sell both.'),
}

/**
 * Has to run before loose digits are blanked, or "mg" would stay in the name. "Paracetamol
 * 125mg/5ml" splits at the slash, and its second part becomes empty and is dropped.
 */
const STRENGTH = /\b\d+(?:\.\d+)?\s*(?:(?:mg|mcg|µg|g|gm|ml|iu|units?)\b|%)/g
const FORM =
  /\b(?:tablets?|tabs?|capsules?|caps?|syrup|injection|i\.? ?p|b\.? ?p|u\.? ?s\.? ?p|sr|er|xl|cr|forte|plus)\b/g

/** The salts in a composition, without their strengths. */
export const saltNames = (salt: string | null | undefined): string[] =>
  (salt ?? '')
    .toLowerCase()
    .split(/[+,;/&]|\band\b|\bwith\b/)
    .map((part) =>
      part
        .replace(STRENGTH, ' ')
        .replace(FORM, ' ')
        .replace(/[().\d]/g, ' ')
        .replace(/\s+/g, ' ')
        .trim(),
    )
    .filter((name) => name.length >= 3)

/** Atorvastatin calcium is atorvastatin, and hardly any calcium. */
const CARRIER = /(statin|prazole) (?:calcium|magnesium|sodium)$/

interface Known {
  name: string
  salts: Words
  /** By the interactions: to which side of each it belongs. Read once, not for every pair. */
  sides: readonly { one: boolean; other: boolean }[]
  isPainKiller: boolean
}

function knownOf({ name, salt }: Medicine): Known {
  // The carrier is cut only at the end of a name, so strengths must be gone by then: "Atorvastatin
  // Calcium 10mg" becomes "atorvastatin calcium", then "atorvastatin". With the calcium left in,
  // it would clash with ciprofloxacin.
  const salts = saltNames(salt).map((one) => oneSpelling(one).replace(CARRIER, '$1'))
  return {
    name: name.trim(),
    salts,
    sides: INTERACTIONS.map(({ one, other }) => ({
      one: holds(salts, one),
      other: holds(salts, other),
    })),
    isPainKiller: holds(salts, PAIN_KILLERS),
  }
}

function* pairWarnings(one: Known, other: Known): Generator<DrugWarning> {
  const items = [one.name, other.name] as const
  // `sides` was built in the order of this table, so one index means the same interaction for both
  // medicines.
  for (const [i, { level, effect }] of INTERACTIONS.entries()) {
    const [first, second] = [one.sides[i], other.sides[i]]
    if ((first?.one && second?.other) || (first?.other && second?.one)) {
      yield { kind: 'interaction', level, items, effect }
    }
  }
  // Salts have to be equal here, not just contain a word. The `else` keeps two ibuprofens to one
  // warning, while ibuprofen with diclofenac reaches the second case.
  if (one.salts.some((salt) => other.salts.includes(salt))) {
    yield { kind: 'duplicate', level: 'medium', items, effect: SAME_SALT }
  } else if (one.isPainKiller && other.isPainKiller) {
    yield { kind: 'duplicate', level: 'medium', items, effect: SAME_KIND }
  }
}

function* allWarnings(
  medicines: readonly Known[],
  allergies: readonly Allergy[],
): Generator<DrugWarning> {
  // Each pair comes up once: three medicines give 1-2, 1-3 and 2-3.
  for (const [i, one] of medicines.entries()) {
    for (const other of medicines.slice(i + 1)) yield* pairWarnings(one, other)
  }
  for (const { name, salts } of medicines) {
    // Many an item has its salt in its name alone.
    const names = [...salts, oneSpelling(name)]
    for (const allergy of allergies) {
      const word = allergenIn(allergy, names)
      if (!word) continue
      const effect = 'be an allergy for this patient'
      yield { kind: 'allergy', level: 'high', items: [name, word], effect }
    }
  }
}

/** What to ask the pharmacist about before these medicines are sold, the serious first. */
export function drugWarnings(
  medicines: readonly Medicine[],
  allergies: string | null | undefined,
): DrugWarning[] {
  const known = medicines.map(knownOf).filter(({ name }) => name !== '')
  const found = new Map<string, DrugWarning>()
  for (const warning of allWarnings(known, allergiesIn(allergies))) {
    // The names are sorted in a copy, so a bill with A, B and A again warns once of A with B, and
    // the items keep their order. The effect in the key keeps two interactions of one pair apart.
    const key = [warning.kind, warning.effect, ...[...warning.items].sort()].join('|')
    if (!found.has(key)) found.set(key, warning)
  }
  const all = [...found.values()]
  return [
    ...all.filter(({ level }) => level === 'high'),
    ...all.filter(({ level }) => level === 'medium'),
  ]
}

export function warningSentence(
  { kind, items, effect }: DrugWarning,
  tr: (text: string) => string,
): string {
  const words = [...items, kind === 'allergy' ? '' : tr(effect)]
  // Translated while the placeholders are still in it, and filled afterwards. With a function as
  // the replacement, a "$" in a medicine's name goes in as it stands.
  return tr(SENTENCES[kind]).replace(/\{(\d)\}/g, (_, at) => words[Number(at)] ?? '')
}
