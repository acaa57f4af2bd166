/*
 * Turns a reply such as "number 2 please" into the number of the choice it picks. Every word must
 * be a number of one or two digits, a listed number word or a filler, so a single unknown word
 * rejects the reply as an ordinary message.
 */
import { bag, digits, fold, rawWords } from './words'

const valuesOf = (list: string): ReadonlyMap<string, number> =>
  new Map(
    list.split(/\s+/).map((entry) => {
      const [word = '', value] = entry.split('=')
      return [fold(word), Number(value)]
    }),
  )

const ORDINALS =
  valuesOf(`first=1 second=2 third=3 fourth=4 fifth=5 sixth=6 pehla=1 pehli=1 pahla=1 pahli=1 dusra=2
  dusri=2 doosra=2 teesra=3 teesri=3 chautha=4 panchva=5 पहला=1 पहली=1 दूसरा=2 दूसरी=2 तीसरा=3
  तीसरी=3 चौथा=4 पाँचवां=5 पांचवां=5 પહેલો=1 પહેલું=1 પહેલી=1 બીજો=2 બીજું=2 બીજી=2 ત્રીજો=3
  ત્રીજું=3 ત્રીજી=3 ચોથો=4 ચોથું=4 પાંચમો=5`)

const NUMBERS =
  valuesOf(`one=1 two=2 three=3 four=4 five=5 six=6 seven=7 eight=8 nine=9 ten=10 ek=1 do=2 teen=3
  char=4 chaar=4 paanch=5 panch=5 chhe=6 chhah=6 che=6 saat=7 aath=8 nau=9 das=10 एक=1 दो=2
  तीन=3 चार=4 पाँच=5 पांच=5 छह=6 छः=6 सात=7 आठ=8 नौ=9 दस=10 એક=1 બે=2 ત્રણ=3 ચાર=4 પાંચ=5 છ=6
  સાત=7 આઠ=8 નવ=9 દસ=10`)

const FILLERS =
  bag(`number no nbr nambar option template colour color look design choose select pick use take
  want need the one wala wali vala vali please pls ok okay kar karo kijiye lagao lagaiye laga
  de dijiye do it this that नंबर नम्बर वाला वाली वाले चाहिए चुनो चुनिए लगाओ लगाइए कर करो दीजिए
  નંબર વાળો વાળી વાળું જોઈએ પસંદ કરો લગાવો આપો`)

const isDigits = (word: string) => /^\d{1,2}$/.test(word)

/** A short reply that picks one of so many numbered choices, from 1. */
export function parseChoice(message: string, count: number): number | null {
  const words = rawWords(digits(message.replace(/[#№]/g, ' ')))
  if (words.length === 0 || words.length > 5) return null
  const isKnown = (word: string) =>
    isDigits(word) || ORDINALS.has(word) || NUMBERS.has(word) || FILLERS.has(word)
  if (!words.every(isKnown)) return null
  // The order ranks the kinds of number, and only the first list with a find is used. "the second
  // one" gives 2 from the ordinals, and the 1 of "one" is not looked at.
  const all = [
    words.filter(isDigits).map(Number),
    words.flatMap((word) => ORDINALS.get(word) ?? []),
    words.flatMap((word) => NUMBERS.get(word) ?? []),
  ]
  // The Set lets "2 2" count as one pick, while "2 3" leaves a second number and gives null.
  // Fillers alone find no list, so the Set is empty.
  const [picked, ...others] = new Set(all.find((found) => found.length > 0))
  if (picked === undefined || others.length > 0) return null
  return picked >= 1 && picked <= count ? picked : null
}
