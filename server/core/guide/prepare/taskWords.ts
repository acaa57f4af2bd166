import type { TradeTaskKey } from '#/assistant/rules/tradeTask'
import type { Said, Word } from '../words/said'
import { soundOf } from '../words/sound'

const soundsOf = (words: string): ReadonlySet<string> =>
  new Set(
    words
      .trim()
      .split(/\s+/)
      .map((word) => soundOf(word)),
  )

/** What people say at the trade desks; Hindi and Gujarati in Latin letters, as they sound. */
export const TASK_WORDS = {
  room: soundsOf('room kamra kamre kamro rum oradi'),
  checkIn: soundsOf('checkin chekin aavya aaye aaya'),
  checkOut: soundsOf('checkout chekaut'),
  check: soundsOf('check chek checked'),
  in: soundsOf('in andar'),
  out: soundsOf('out aut'),
  vacate: soundsOf('khali vacate chhoda gaya chala left leave'),
  metal: soundsOf('gold silver platinum sona sone sonu sonanu sonu chandi chaandi'),
  rate: soundsOf('rate bhav bhaav bhaw ret'),
  table: soundsOf('table tebal tebul'),
  lorry: soundsOf('lr bilty builty bilti lorry consignment lori'),
  renew: soundsOf('renew renewal rinyu rinew navinikaran'),
  enrol: soundsOf('enrol enroll admission join dakhila pravesh edmisan membership member'),
  rent: soundsOf('rent rental hire kiraya kiraye kirae bhada bhade bhadu'),
  back: soundsOf('returned return back wapas vapas lauta paacha pachu parat aavyu'),
  delivery: soundsOf('delivery deliver diliveri daily roz rozana roj everyday subah savare'),
  project: soundsOf('project prakalp projekt site contract'),
  arrival: soundsOf('arrival arrived aavak aamad avak bori boriyan katta bag bags gooni'),
  job: soundsOf('job jobcard jobsheet repair repairing riper servicing sarvis marammat'),
  ready: soundsOf('ready taiyar taiyaar done finished complete completed'),
  started: soundsOf('started start shuru chalu working'),
  delivered: soundsOf('delivered deliver diya di diye aapyu aapyo aapi dediya'),
  guests: soundsOf('guest guests log logo people person persons jan mehman mahemaan manas'),
  nights: soundsOf('night nights raat raate rat'),
} as const

type TaskWord = keyof typeof TASK_WORDS

export const saysTask = ({ words }: Said, ...kinds: TaskWord[]): boolean =>
  words.some(({ sound, isName }) => !isName && kinds.some((kind) => TASK_WORDS[kind].has(sound)))

export const isTaskWord = ({ sound }: Word, kind: TaskWord): boolean => TASK_WORDS[kind].has(sound)

const isNumbered = ({ words }: Said): boolean => words.some(({ millis }) => millis !== undefined)

function isChecked(said: Said, way: 'in' | 'out'): boolean {
  if (saysTask(said, way === 'in' ? 'checkIn' : 'checkOut') && saysTask(said, 'room', 'checkOut'))
    return true
  return said.words.some(
    (word, at) =>
      TASK_WORDS.check.has(word.sound) && TASK_WORDS[way].has(said.words[at + 1]?.sound ?? ''),
  )
}

const NOT = /\b(nahi|nahin|not|nathi|doesn|won)\b|नहीं|નથી/iu

/** The task of a trade desk that a question asks for, by its words. */
export function taskIn(said: Said): TradeTaskKey | null {
  const has = (...kinds: TaskWord[]) => saysTask(said, ...kinds)
  if (isChecked(said, 'out') || (has('room') && has('vacate'))) return 'room_checkout'
  if (isChecked(said, 'in')) return 'room_checkin'
  if (has('metal') && has('rate') && isNumbered(said)) return 'metal_rate'
  if (has('table') && isNumbered(said)) return 'table_order'
  if (has('lorry')) return 'lr_new'
  if (has('renew')) return 'enrol_renew'
  if (has('enrol')) return 'enrol_new'
  if (has('rent')) return has('back') ? 'rental_return' : 'rental_new'
  // "Start nahi hota" is what is wrong with it.
  const isStep = has('ready', 'started', 'delivered') && !NOT.test(said.text)
  if (has('job')) return isStep ? 'job_status' : 'job_new'
  if (has('delivery') && !said.has('send', 'remind')) return 'delivery_customer_new'
  if (has('project')) return 'project_new'
  const isBags = said.words.some(({ unit }) => unit === 'BAG') && !said.has('sell', 'bill')
  return isBags || (has('arrival') && isNumbered(said)) ? 'mandi_arrival' : null
}
