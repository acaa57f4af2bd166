import type { Said, Word } from '../words/said'
import { soundOf, wordSet } from '../words/sound'
import { monthIn } from './days'
import { runsOf } from './runs'

/** What people say for what a shop spends on; the label that its own list has for it comes first. */
const SPENT_ON: Readonly<Record<string, string>> = {
  Electricity: 'electricity bijli vijli light lait',
  Salaries: 'salary salaries सैलरी સેલેરી tankhwah तनख्वाह tankha pagar vetan pagaar wages',
  Toll: 'toll',
  Transport: 'transport tempo rickshaw auto gaadi toll parking',
  Rent: 'rent kiraya bhadu bhada kiraye',
  Packaging: 'packaging packing polythene theli thela',
  Repairs: 'repair repairs marammat riper',
  'Tea & snacks': 'tea chai cha nashta nasto snacks khana lunch pani',
  'Phone & internet': 'internet recharge wifi broadband',
  'Loading / labour': 'labour majdoori majuri hamali loading',
  'Diesel / petrol': 'diesel petrol dijhal',
}

const callsIt = (sounds: ReadonlySet<string>, name: string): boolean =>
  SPENT_ON[name]?.split(' ').some((word) => sounds.has(soundOf(word))) === true
const TRUCKS = wordSet('truck trucks ट्रक lorry')

/** The labels of what is named: a truck's "bhada" is transport, as a tempo's is, but its diesel is diesel. */
export function costsIn(sounds: ReadonlySet<string>): string[] {
  const labels = Object.keys(SPENT_ON).filter((name) => callsIt(sounds, name))
  const isFreight = labels.includes('Rent') && !TRUCKS.isDisjointFrom(sounds)
  return isFreight
    ? ['Transport', ...labels.filter((name) => !['Rent', 'Transport'].includes(name))]
    : labels
}

/** What else people call the same: "majuri" is labour. */
export const alsoCalled = (sounds: ReadonlySet<string>): ReadonlySet<string> =>
  new Set(costsIn(sounds).flatMap((name) => SPENT_ON[name]!.split(' ').map(soundOf)))

/** What a site and a factory pay for each week, and a shop each month: asked for most. */
const OFTEN = wordSet(
  ['Loading / labour', 'Diesel / petrol', 'Electricity', 'Salaries', 'Rent']
    .map((name) => SPENT_ON[name])
    .join(' '),
)
const WAGES = wordSet('wages wage majduri mazdoori')

/** Whether such a cost is asked for in all, or what somebody got of it: "how much did I pay Ramesh for wages" is about him. */
export function costAsked(said: Said): 'all' | 'somebody' | null {
  const isCost = ({ sound }: Word) => OFTEN.has(sound) || WAGES.has(sound)
  // Neither October nor a tempo is anybody.
  const isNobody = (word: Word) =>
    isCost(word) ||
    monthIn(word) !== undefined ||
    TRUCKS.has(word.sound) ||
    callsIt(new Set([word.sound]), 'Transport')
  if (!said.words.some(isCost)) return null
  return runsOf(said).every(({ words }) => words.every(isNobody)) ? 'all' : 'somebody'
}
