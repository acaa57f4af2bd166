/*
 * Holds the words by which the trade tasks are recognised and tests spoken words against them. The
 * table maps a kind to a set of sounds, and a word belongs to a kind when its sound is in that
 * set, so spellings that sound alike need not all match letter by letter. One test looks at a
 * single word, the other at everything that was said.
 */
import { type Said, saysAny, type Word } from '../words/said'
import { wordSet } from '../words/sound'

/** What people say at the trade desks; Hindi and Gujarati in Latin letters, as they sound. */
export const TASK_WORDS = {
  room: wordSet('room kamra kamre kamro rum oradi'),
  table: wordSet('table tebal tebul'),
  arrival: wordSet('arrival arrived aavak aamad avak bori boriyan katta bag bags gooni'),
  ready: wordSet('ready taiyar taiyaar done finished complete completed'),
  started: wordSet('started start shuru sharu chalu working'),
  delivered: wordSet('delivered deliver diya di diye aapyu aapyo aapi dediya'),
  guests: wordSet('guest guests log logo people person persons jan mehman mahemaan manas'),
  nights: wordSet('night nights raat raate rat'),
  /** Only that they name nobody. */
  others:
    wordSet(`checkin chekin aavya aaye aaya checkout chekaut check chek checked in andar out aut khali vacate chhoda gaya
    chala left leave gold silver platinum sona sone sonu sonanu chandi chaandi rate bhav bhaav bhaw ret lr bilty
    builty bilti lorry consignment lori renew renewal rinyu rinew navinikaran enrol enroll admission join dakhila
    pravesh edmisan membership member rent rental hire kiraya kiraye kirae bhada bhade bhadu freight returned return back
    wapas vapas lauta paacha pachu parat aavyu delivery diliveri daily roz rozana roj everyday subah savare project
    prakalp projekt site contract job jobcard jobsheet repair repairing riper servicing sarvis marammat`),
} as const

/**
 * Taken from the table's keys, so a kind added there is accepted by both tests without a second
 * list to keep in step.
 */
export type TaskWord = keyof typeof TASK_WORDS

/**
 * Compares the sound of the word and not its spelling; a word may belong to several kinds, so a
 * match with one does not rule out another.
 */
export const isTaskWord = ({ sound }: Word, kind: TaskWord): boolean => TASK_WORDS[kind].has(sound)

export const saysTask = (said: Said, kind: TaskWord): boolean => saysAny(said, TASK_WORDS[kind])
