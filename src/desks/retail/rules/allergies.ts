import { holds, list, oneSpelling, PAIN_KILLERS, type Words } from './drugWords'

interface AllergyClass {
  /** As people write it, each in the script of his language: "pencillin", "NSAIDs", "सल्फा". */
  named: RegExp
  medicines: Words
}

const CLASSES: readonly AllergyClass[] = [
  {
    named:
      /\bpeni?cil+ins?\b|(?:पे|पै)(?:नि|नी|न्|न|ं)(?:सि|सी)(?:लि|ली)न|(?:પે|પૅ)(?:નિ|ની|ન્|ન|ં)(?:સિ|સી)(?:લિ|લી)ન/,
    medicines: list(
      'penicillin, amoxicillin, ampicillin, cloxacillin, flucloxacillin, piperacillin',
    ),
  },
  {
    named: /\bce(?:f|ph)a?losporins?\b|से(?:फा|फ)लो?स्पो(?:रि|री)न|સે(?:ફા|ફે|ફ)લો?સ્પો(?:રિ|રી)ન/,
    medicines: ['cef'],
  },
  {
    named: /\bsul(?:f|ph)(?:as?|onamides?)\b|सल्फ(?:ा|ो)|સલ્ફ(?:ા|ો)/,
    medicines: list('sulfa, cotrimoxazole'),
  },
  { named: /एस्प(?:ि|ी)रिन|એસ્પ(?:િ|ી)રિન/, medicines: ['aspirin'] },
  {
    named:
      /\b(?:nsaids?|pain[ -]?killers?)\b|पे(?:इ|ई)?न ?किलर|दर्द (?:की दवा|निवारक)|પે(?:ઇ|ઈ)?ન ?કિલર|(?:દુખાવા|દુઃખાવા|દર્દ)ની દવા|(?:દર્દ|પીડા) ?શામક/,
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

export interface Allergy {
  /** Of the note, in lower case. */
  part: string
  words: Words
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
    .map((part) => ({ part, words: tellingWords(part) }))

/** The word of a note, as it stands there, that tells against a medicine of some names. */
export function allergenIn({ part, words }: Allergy, names: Words): string | null {
  for (const { named, medicines } of CLASSES) {
    const [word] = named.exec(part) ?? []
    if (word && holds(names, medicines)) return word
  }
  const plain = oneSpelling(part)
  if (!SMALL_TALK.has(plain) && holds(names, [plain])) return part
  const known = new Set(names.flatMap(wordsOf))
  const word = words.find((one) => known.has(one))
  return part.match(WORDS)?.find((one) => oneSpelling(one) === word) ?? null
}
