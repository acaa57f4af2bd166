import { addDays } from '#/billing/lawDays'
import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'
import { dayAhead } from '../words/typedDays'

const sounds = (words: string) => words.split(' ').map((word) => soundOf(word))

const MONTHS: ReadonlyMap<string, number> = new Map(
  [
    'january jan जनवरी જાન્યુઆરી',
    'february feb फरवरी ફેબ્રુઆરી',
    'march मार्च માર્ચ',
    'april apr अप्रैल એપ્રિલ',
    'may मई મે',
    'june jun जून જૂન',
    'july jul जुलाई જુલાઈ',
    'august aug अगस्त ઓગસ્ટ',
    'september sep sept सितंबर સપ્ટેમ્બર',
    'october oct अक्टूबर ઓક્ટોબર',
    'november nov नवंबर નવેમ્બર',
    'december dec दिसंबर ડિસેમ્બર',
  ].flatMap((names, at) => sounds(names).map((sound) => [sound, at + 1] as const)),
)

/** "Is mahine me" is in this month, and not in May. */
const IN = /^(?:me|mein|mei|main|mai|में)$/i

export const monthIn = ({ sound, text }: Word): number | undefined =>
  IN.test(text) ? undefined : MONTHS.get(sound)

const WEEKDAYS: ReadonlyMap<string, number> = new Map(
  [
    'sunday ravivar itwar रविवार રવિવાર',
    'monday somvar सोमवार સોમવાર',
    'tuesday mangalvar मंगलवार મંગળવાર',
    'wednesday budhvar बुधवार બુધવાર',
    'thursday guruvar गुरुवार ગુરુવાર',
    'friday shukravar शुक्रवार શુક્રવાર',
    'saturday shanivar शनिवार શનિવાર',
  ].flatMap((names, at) => sounds(names).map((sound) => [sound, at] as const)),
)

const AWAY: ReadonlyMap<string, number> = new Map([
  ...sounds('today aaj आज આજે').map((sound) => [sound, 0] as const),
  // "Kal" is yesterday, too; what is agreed on lies ahead.
  ...sounds('tomorrow kal कल કાલે kaale aavtikale').map((sound) => [sound, 1] as const),
  ...sounds('parso parson परसों પરમદિવસે').map((sound) => [sound, 2] as const),
])
const DAY_OF_MONTH = new Set(sounds('tarikh तारीख તારીખ th date'))
const LATER = new Set(sounds('baad बाद પછી pachi later'))

function dayAt(
  words: readonly Word[],
  at: number,
  today: string,
): [day: string | null, length: number] {
  const [word, next, after] = [words[at], words[at + 1], words[at + 2]]
  if (!word || word.isName) return [null, 0]
  const away = AWAY.get(word.sound)
  if (away !== undefined) return [addDays(today, away), 1]
  const weekday = WEEKDAYS.get(word.sound)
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
  return isLater ? [addDays(today, number), 3] : [null, 0]
}

/** The days that were said, in their order, and the question without them: "5 June" is no amount. */
export function takeDays(said: Said, today: string): { days: string[]; rest: Said } {
  const days = [...said.typedDays]
  const words: Word[] = []
  for (let at = 0; at < said.words.length;) {
    const [day, length] = dayAt(said.words, at, today)
    if (day) days.push(day)
    else words.push(said.words[at]!)
    at += Math.max(1, day ? length : 1)
  }
  return { days, rest: { ...said, words } }
}
