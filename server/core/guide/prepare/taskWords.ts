import type { Said, Word } from '../words/said'
import { wordSet } from '../words/sound'

/** What people say at the trade desks; Hindi and Gujarati in Latin letters, as they sound. */
export const TASK_WORDS = {
  room: wordSet('room kamra kamre kamro rum oradi'),
  checkIn: wordSet('checkin chekin aavya aaye aaya'),
  checkOut: wordSet('checkout chekaut'),
  check: wordSet('check chek checked'),
  in: wordSet('in andar'),
  out: wordSet('out aut'),
  vacate: wordSet('khali vacate chhoda gaya chala left leave'),
  metal: wordSet('gold silver platinum sona sone sonu sonanu sonu chandi chaandi'),
  rate: wordSet('rate bhav bhaav bhaw ret'),
  table: wordSet('table tebal tebul'),
  lorry: wordSet('lr bilty builty bilti lorry consignment lori'),
  renew: wordSet('renew renewal rinyu rinew navinikaran'),
  enrol: wordSet('enrol enroll admission join dakhila pravesh edmisan membership member'),
  rent: wordSet('rent rental hire kiraya kiraye kirae bhada bhade bhadu'),
  back: wordSet('returned return back wapas vapas lauta paacha pachu parat aavyu'),
  delivery: wordSet('delivery deliver diliveri daily roz rozana roj everyday subah savare'),
  project: wordSet('project prakalp projekt site contract'),
  arrival: wordSet('arrival arrived aavak aamad avak bori boriyan katta bag bags gooni'),
  job: wordSet('job jobcard jobsheet repair repairing riper servicing sarvis marammat'),
  ready: wordSet('ready taiyar taiyaar done finished complete completed'),
  started: wordSet('started start shuru chalu working'),
  delivered: wordSet('delivered deliver diya di diye aapyu aapyo aapi dediya'),
  guests: wordSet('guest guests log logo people person persons jan mehman mahemaan manas'),
  nights: wordSet('night nights raat raate rat'),
} as const

type TaskWord = keyof typeof TASK_WORDS

export const saysTask = ({ words }: Said, ...kinds: TaskWord[]): boolean =>
  words.some(({ sound, isName }) => !isName && kinds.some((kind) => TASK_WORDS[kind].has(sound)))

export const isTaskWord = ({ sound }: Word, kind: TaskWord): boolean => TASK_WORDS[kind].has(sound)
