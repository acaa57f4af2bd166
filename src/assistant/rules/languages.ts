/*
 * Works out the language of a text from its letters, and picks the guide's fixed sentences by
 * language. `scriptOf` and `detectMessageLang` both count with `scriptCounts`, take the leader
 * from `mostUsed` and weigh it against the Latin letters. Only `detectMessageLang` goes on to tell
 * Hinglish from English, by a word list.
 */
import { asciiDigits } from '#/i18n/asciiDigits'

/** Hindi written in Latin letters is a language of its own here: "hl". */
export type GuideLang = 'en' | 'hl' | 'hi' | 'gu'

/** Those whose scripts can be told apart; the guide answers in the first four alone. */
export const MESSAGE_LANGS = [
  'en',
  'hl',
  'hi',
  'gu',
  'ta',
  'te',
  'kn',
  'ml',
  'bn',
  'pa',
  'or',
  'ur',
] as const
export type MessageLang = (typeof MESSAGE_LANGS)[number]

type Script = Exclude<MessageLang, 'en' | 'hl'>

/** Of two with as many letters the earlier one counts. */
const SCRIPTS: readonly (readonly [Script, first: number, last: number])[] = [
  ['gu', 0x0a_80, 0x0a_ff],
  ['hi', 0x09_00, 0x09_7f],
  ['ta', 0x0b_80, 0x0b_ff],
  ['te', 0x0c_00, 0x0c_7f],
  ['kn', 0x0c_80, 0x0c_ff],
  ['ml', 0x0d_00, 0x0d_7f],
  ['bn', 0x09_80, 0x09_ff],
  ['pa', 0x0a_00, 0x0a_7f],
  ['or', 0x0b_00, 0x0b_7f],
  ['ur', 0x06_00, 0x06_ff],
]

/**
 * A single hit makes a Latin message "hl". Entries have to be lower-case a to z, since the message
 * is lowered and cut into such runs before the lookup.
 */
const HINGLISH = new Set(
  `ko ka ki ke hai hain nahi nahin kya kyun kitna kitne kitni karo kar karna kijiye kijie batao bataiye
  dikhao dikhaiye banao banana bhejo bhej dalo daalo chahiye mujhe mera meri mere hamara apna apni aaj kal
  abhi sabko sabse yaad dilao baki baaki udhaar udhar paisa paise rupaye rupiya rupaya kholo kharid kharidi
  becha bika wala wali mile mila diya liya dena lena jodo nikalo kahan kaise kaun kuch bhi aur lekin se tak
  woh yeh ye aap tum maal saman khata kharcha bijli bana kardo karwao dikha dikhana bhejna batana liye wale
  hua hui hue tha thi sirf pura poora saare sab sabka kisne kisko kiska kam zyada jyada`.split(
    /\s+/,
  ),
)

export type ScriptCounts = { latin: number } & Record<Script, number>

const LATIN = /[A-Za-z\u00C0-\u024F]/

export function scriptCounts(text: string): ScriptCounts {
  const counts: ScriptCounts = {
    latin: 0,
    gu: 0,
    hi: 0,
    ta: 0,
    te: 0,
    kn: 0,
    ml: 0,
    bn: 0,
    pa: 0,
    or: 0,
    ur: 0,
  }
  for (const letter of text) {
    // A character outside the basic plane, such as most emoji, gives a surrogate here, which lies
    // in none of the ranges and counts for nothing. Vowel signs lie within their script's range
    // and count like letters.
    const code = letter.charCodeAt(0)
    const script = SCRIPTS.find(([, first, last]) => code >= first && code <= last)?.[0]
    if (script) counts[script] += 1
    else if (LATIN.test(letter)) counts.latin += 1
  }
  return counts
}

function mostUsed(counts: ScriptCounts): { script: Script; letters: number } {
  // Without a letter of these scripts the first row comes back with 0 letters, so callers have to
  // look at `letters` before they use `script`.
  let most = { script: SCRIPTS[0]?.[0] ?? 'gu', letters: 0 }
  for (const [script] of SCRIPTS) {
    if (counts[script] > most.letters) most = { script, letters: counts[script] }
  }
  return most
}

export function scriptOf(text: string): Script | 'latin' {
  const counts = scriptCounts(text)
  const { script, letters } = mostUsed(counts)
  // Measured against the Latin letters alone, not the total as in `detectMessageLang`. With 3
  // Hindi and 8 Latin letters this gives "hi" (3 >= 2.4), while there 3 / 11 falls short of 0.3.
  return letters > 0 && letters >= 0.3 * counts.latin ? script : 'latin'
}

/** @param fallback for a message without a letter */
export function detectMessageLang<Fallback extends MessageLang>(
  message: string,
  fallback: Fallback,
): MessageLang {
  // Digits of a script lie within its range and would count as its letters.
  const text = asciiDigits(message)
  const counts = scriptCounts(text)
  const { script, letters } = mostUsed(counts)
  // Also keeps the division below from being 0 / 0.
  if (letters + counts.latin === 0) return fallback
  if (letters > 0 && letters / (letters + counts.latin) >= 0.3) return script
  const words = text.toLowerCase().match(/[a-z]+/g) ?? []
  // "bill banao" is "hl" for its second word; "show bill" is "en".
  return words.some((word) => HINGLISH.has(word)) ? 'hl' : 'en'
}

/** The language to read a reply aloud in. */
export function replyLangOf({
  lang,
  say,
}: {
  lang?: MessageLang | null
  say: string
}): MessageLang {
  if (lang) return lang
  const script = scriptOf(say)
  // Latin letters alone can't tell Hinglish from English, so a reply in Hinglish has to bring its
  // `lang`.
  return script === 'latin' ? 'en' : script
}

/** Of a transcription's tag, such as "hi-IN"; null for a language that the guide does not know. */
export function spokenLangOf(tag: string | null | undefined): Exclude<MessageLang, 'hl'> | null {
  const start = (tag ?? '').slice(0, 2).toLowerCase()
  const known = MESSAGE_LANGS.find((lang) => lang === start)
  // "hl" is no language of a transcription, so a tag that begins with it gives null, as an empty
  // one does.
  return known && known !== 'hl' ? known : null
}

type Sentence = 'offline' | 'noVoice'

const SENTENCES: Record<Sentence, Record<GuideLang, string>> = {
  offline: {
    en: 'No internet. You will get the answer as soon as it is back. Meanwhile, these screens match your words:',
    hl: 'Internet nahi hai. Internet aate hi jawab milega. Tab tak ye screens aapke shabdon se milti hain:',
    hi: 'इंटरनेट नहीं है। इंटरनेट आते ही जवाब मिलेगा। तब तक ये स्क्रीन आपके शब्दों से मिलती हैं:',
    gu: 'ઇન્ટરનેટ નથી. ઇન્ટરનેટ આવતાં જ જવાબ મળશે. ત્યાં સુધી આ સ્ક્રીન તમારા શબ્દો સાથે મળે છે:',
  },
  noVoice: {
    en: 'There is no English voice on this device, so answers cannot be read aloud.',
    hl: 'Is device mein English voice nahi hai, isliye jawab bol kar nahi sunaya ja sakta.',
    hi: 'इस डिवाइस में हिंदी आवाज़ नहीं है, इसलिए जवाब बोलकर नहीं सुनाया जा सकता।',
    gu: 'આ ડિવાઇસમાં ગુજરાતી અવાજ નથી, એટલે જવાબ બોલીને સંભળાવી શકાતો નથી.',
  },
}

/** What the guide says in the language of the question, whatever the application speaks. */
export function guideSay(key: Sentence, lang: MessageLang): string {
  // The wider type lets a language without sentences, such as "ta", be looked up; it gives
  // undefined and falls back to English.
  const sentences: Partial<Record<MessageLang, string>> = SENTENCES[key]
  return sentences[lang] ?? SENTENCES[key].en
}
