/** The consonants of Devanagari by their sound, each with its harder and softer sisters; Gujarati stands in the same order. */
const SOUNDS: ReadonlyMap<string, string> = new Map(
  (
    [
      ['कख', 'k'],
      ['गघ', 'g'],
      ['चछ', 'c'],
      ['जझ', 'j'],
      ['टठतथ', 't'],
      ['डढदध', 'd'],
      ['प', 'p'],
      ['फ', 'f'],
      ['बभ', 'b'],
      ['ङञणनमंँ', 'n'],
      ['र', 'r'],
      ['लळ', 'l'],
      ['व', 'v'],
      ['शषस', 's'],
      ['ह', 'h'],
    ] as const
  ).flatMap(([letters, sound]) => Array.from(letters, (letter) => [letter, sound] as const)),
)

const GUJARATI_FROM = 0x0a80
const TO_DEVANAGARI = 0x0900 - GUJARATI_FROM

const heard = (letter: string): string => {
  const code = letter.charCodeAt(0)
  return SOUNDS.get(code < GUJARATI_FROM ? letter : String.fromCharCode(code + TO_DEVANAGARI)) ?? ''
}

/** As English names of medicines are read aloud. */
const READ_ALOUD: readonly (readonly [RegExp, string])[] = [
  [/ph/g, 'f'],
  [/ch(?=[lr])|ck|c(?![ehiy])/g, 'k'],
  [/c(?=[eiy])|sh/g, 's'],
  [/^x|z|g(?=[eiy])/g, 'j'],
  [/x/g, 'ks'],
  [/qu/g, 'kv'],
  [/w/g, 'v'],
  [/m/g, 'n'],
  [/(?<=[bdgt])h|[^bcdfghjklnprstv]/g, ''],
]

/**
 * The consonants of a word as they are heard: "amoxycillin", "अमोक्सिसिलिन" and "એમોક્સિસિલિન" are one medicine. Vowels
 * are written in too many ways to tell anything.
 */
export function soundOf(word: string): string {
  const consonants = /^[a-z]/i.test(word)
    ? READ_ALOUD.reduce(
        (text, [letters, sound]) => text.replace(letters, sound),
        word.toLowerCase(),
      )
    : Array.from(word, heard).join('')
  return consonants.replace(/(.)\1+/g, '$1')
}
