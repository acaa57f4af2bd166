import { addDays, dayPlus } from '#/billing/lawDays'
import type { Said, Word } from '../words/said'
import { wordSet } from '../words/sound'
import { dayAhead } from '../words/typedDays'

/** The places of names in a list, in which a stroke parts one day or month from the next. */
const inOrder = (names: string, first = 0): ReadonlyMap<string, number> =>
  new Map(
    names.split('|').flatMap((all, at) => [...wordSet(all)].map((sound) => [sound, at + first])),
  )

/** "ડિસેમ્બરે" is in December. No such form of May: it sounds like "my". */
const MONTHS = inOrder(
  `january jan जनवरी જાન્યુઆરી|february feb फरवरी ફેબ્રુઆરી|march मार्च માર્ચ માર્ચે|april apr अप्रैल એપ્રિલ એપ્રિલે
  |may मई મે|june jun जून જૂન જૂને|july jul जुलाई જુલાઈ|august aug अगस्त ઓગસ્ટ ઓગસ્ટે
  |september sep sept सितंबर સપ્ટેમ્બર સપ્ટેમ્બરે|october oct अक्टूबर ઓક્ટોબર ઓક્ટોબરે
  |november nov नवंबर નવેમ્બર નવેમ્બરે|december dec दिसंबर ડિસેમ્બર ડિસેમ્બરે`,
  1,
)

/** "Is mahine me" is in this month, and not in May. */
const IN = /^(?:me|mein|mei|main|mai|में)$/i

export const monthIn = ({ sound, text }: Word): number | undefined =>
  IN.test(text) ? undefined : MONTHS.get(sound)

const WEEKDAYS = inOrder(`sunday ravivar itwar रविवार રવિવાર|monday somvar सोमवार સોમવાર
  |tuesday mangalvar मंगलवार મંગળવાર|wednesday budhvar बुधवार બુધવાર|thursday guruvar गुरुवार ગુરુવાર
  |friday shukravar शुक्रवार શુક્રવાર|saturday shanivar शनिवार શનિવાર`)

/** "Kal" is yesterday, too; what is agreed on lies ahead. */
const AWAY = inOrder(
  `today aaj आज આજે|tomorrow kal कल કાલે kaale aavtikale|parso parson परसों પરમદિવસે`,
)
const DAY_OF_MONTH = wordSet('tarikh tarikhe तारीख તારીખ તારીખે th date')
const LATER = wordSet('baad बाद પછી pachi later')
const UNTIL = wordSet('se to thi till until tak sudhi')

/** "5 se 7 january", "5-7 january": the day in front of another one has its month, or the month before. */
function dayBefore(words: readonly Word[], at: number, today: string): string | null {
  const isBeside = words[at + 1]?.gap === '-'
  const other = isBeside ? at + 1 : at + 2
  if (!isBeside && !UNTIL.has(words[at + 1]?.sound ?? '')) return null
  const [until] = words[other]?.millis === undefined ? [null] : dayAt(words, other, today)
  if (!until) return null
  const number = words[at]!.millis! / 1000
  const firstOf = (day: string) => `${day.slice(0, 8)}01`
  const month = firstOf(until)
  const isSame = number <= Number(until.slice(8))
  return dayAhead(isSame ? month : firstOf(dayPlus(month, -1)), number, null)
}

/** "5 january se 7 tak": the next such day behind the one that was said. */
function dayBehind(words: readonly Word[], at: number, today: string): string | null {
  const [month, link, , next] = words.slice(Math.max(0, at - 2))
  const isLast = next === undefined || next.isNew || UNTIL.has(next.sound)
  if (at < 3 || !isLast || !monthIn(month!) || !UNTIL.has(link!.sound)) return null
  const [from] = dayAt(words, at - 3, today)
  return from && dayAhead(from, words[at]!.millis! / 1000, null)
}

function dayAt(
  words: readonly Word[],
  at: number,
  today: string,
): [day: string | null, length: number] {
  const [word, next, after] = [words[at], words[at + 1], words[at + 2]]
  if (!word || word.isName) return [null, 0]
  const away = AWAY.get(word.sound)
  if (away !== undefined) return [addDays(today, away), 1]
  // "શનિવારે" is on Saturday.
  const weekday = WEEKDAYS.get(word.sound) ?? WEEKDAYS.get(word.sound.replace(/(?<=r)e$/, ''))
  if (weekday !== undefined) {
    const ahead = (weekday - new Date(`${today}T00:00:00Z`).getUTCDay() + 7) % 7
    return [addDays(today, ahead || 7), 1]
  }
  if (word.millis === undefined || word.isMoney || word.unit || word.millis % 1000 !== 0)
    return [null, 0]
  const number = word.millis / 1000
  if (next && DAY_OF_MONTH.has(next.sound)) {
    const month = after ? monthIn(after) : undefined
    return [dayAhead(today, number, month ?? null), month ? 3 : 2]
  }
  const month = next && monthIn(next)
  if (month) return [dayAhead(today, number, month), 2]
  const isLater = next?.means.has('days') && after && LATER.has(after.sound)
  if (isLater) return [addDays(today, number), 3]
  const shared = dayBefore(words, at, today) ?? dayBehind(words, at, today)
  return [shared, shared ? 1 : 0]
}

/** The days that were said, in their order, and the question without them: "5 June" is no amount. */
export function takeDays(said: Said, today: string): { days: string[]; rest: Said } {
  const days = [...said.typedDays]
  const words: Word[] = []
  // "…, 28 december tak": the comma parts what is left, too.
  let isPause = false
  for (let at = 0; at < said.words.length;) {
    const [day, length] = dayAt(said.words, at, today)
    const word = said.words[at]!
    if (day) days.push(day)
    else words.push(isPause ? { ...word, isNew: true } : word)
    isPause = day !== null && (isPause || word.isNew)
    at += Math.max(1, day ? length : 1)
  }
  return { days, rest: { ...said, words } }
}
