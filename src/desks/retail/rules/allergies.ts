import { holds, list, oneSpelling, PAIN_KILLERS, type Words } from './drugWords'
import { soundOf } from './soundOf'

interface AllergyClass {
  /** As people write it: "pencillin", "NSAIDs", "sulpha drugs", "दर्द की दवा". */
  named: RegExp
  /** English words that others write in their own script. */
  spoken: Words
  medicines: Words
}

const CLASSES: readonly AllergyClass[] = [
  {
    named: /\bpeni?cil+ins?\b/,
    spoken: ['penicillin'],
    medicines: list(
      'penicillin, amoxicillin, ampicillin, cloxacillin, flucloxacillin, piperacillin',
    ),
  },
  {
    named: /\bce(?:f|ph)a?losporins?\b/,
    spoken: ['cephalosporin'],
    medicines: ['cef'],
  },
  {
    named: /\bsul(?:f|ph)(?:as?|onamides?)\b/,
    spoken: ['sulfa', 'sulfonamide'],
    medicines: list('sulfa, cotrimoxazole'),
  },
  {
    named:
      /\b(?:nsaids?|pain[ -]?killers?)\b|पेइ?न किलर|दर्द (?:की दवा|निवारक)|પેઇ?ન કિલર|(?:દુઃ?ખાવા|દર્દ)ની દવા|(?:દર્દ|પીડા) ?શામક/,
    spoken: ['painkiller'],
    medicines: PAIN_KILLERS,
  },
]

/** What stands in a note, or on a packet, beside the name of a medicine. */
const SMALL_TALK = new Set(
  list(
    'allergic, allergy, allergies, reaction, reactions, drug, drugs, medicine, medicines, group, class, severe, mild, rash, skin, itching, swelling, known, none, history, patient, family, gets, gives, causes, caused, after, from, with, have, tablet, tablets, capsule, capsules, syrup, injection, injections, cream, ointment, lotion, drops, powder, suspension, spray, forte, plus',
  ),
)

/** Medicines are sold as these: whoever is allergic to diclofenac sodium may take another sodium. */
const CARRIERS = new Set(
  list(
    'acid, sodium, potassium, calcium, magnesium, zinc, hydrochloride, chloride, hydrobromide, bromide, sulfate, phosphate, nitrate, acetate, citrate, tartrate, maleate, fumarate, succinate, mesylate, besylate, trihydrate, dihydrate, monohydrate, vitamin',
  ),
)

const WORDS = /[\p{L}\p{M}\d]{4,}/gu

const wordsOf = (text: string): string[] => (text.match(WORDS) ?? []).map(oneSpelling)

/** The words of a note that can name a medicine; a carrier only where nothing else does. */
function tellingWords(part: string): string[] {
  const words = wordsOf(part).filter((word) => !SMALL_TALK.has(word))
  const names = words.filter((word) => !CARRIERS.has(word))
  return names.length > 0 ? names : words
}

const INDIAN_WORDS = /[\u0900-\u097f\u0a80-\u0aff]{3,}/gu

/** Gujarati writes "of", "from" and "to" at the end of a word. */
const ENDING = /(?:ની|નો|નું|ના|ને|થી|માં)$/

/** Shorter ones belong to too many words that are none of a medicine. */
const FEWEST_SOUNDS = 4

interface Spoken {
  word: string
  sound: string
}

const spokenIn = (part: string): Spoken[] =>
  (part.match(INDIAN_WORDS) ?? []).map((whole) => {
    const word = whole.replace(ENDING, '')
    return { word, sound: soundOf(word) }
  })

export interface Allergy {
  /** Of the note, in lower case. */
  part: string
  words: Words
  /** Those in an Indian script. */
  spoken: readonly Spoken[]
}

/** The parts of a patient's note, each with what it may name. */
export const allergiesIn = (note: string | null | undefined): Allergy[] =>
  (note ?? '')
    // A phone's keyboard may or may not dot a letter: फ़ is फ.
    .normalize('NFC')
    .replaceAll('\u093c', '')
    .toLowerCase()
    .split(/[,;/\r\n]+|\band\b/)
    .map((part) => part.trim())
    .filter((part) => part.length >= 3)
    .map((part) => ({ part, words: tellingWords(part), spoken: spokenIn(part) }))

/** The word of a note, as it stands there, that tells against a medicine of some names. */
export function allergenIn({ part, words, spoken }: Allergy, names: Words): string | null {
  const heardAs = (some: Words): string | null =>
    spoken.find(({ sound }) => some.some((word) => soundOf(word) === sound))?.word ?? null
  for (const one of CLASSES) {
    const word = one.named.exec(part)?.[0] ?? heardAs(one.spoken)
    if (word && holds(names, one.medicines)) return word
  }
  const plain = oneSpelling(part)
  if (!SMALL_TALK.has(plain) && holds(names, [plain])) return part
  const known = names.flatMap(wordsOf)
  const word = words.find((one) => known.includes(one))
  if (word) return part.match(WORDS)?.find((one) => oneSpelling(one) === word) ?? null
  const isTelling = (one: string) =>
    !CARRIERS.has(one) && !SMALL_TALK.has(one) && soundOf(one).length >= FEWEST_SOUNDS
  return spoken.length > 0 ? heardAs(known.filter(isTelling)) : null
}
