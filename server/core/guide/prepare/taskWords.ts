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
