/*
 * Sorts a message into one kind of work on the shop's records, or null when it is none. recordWork
 * splits the message into words once, and the tests ask the same finder whether one of them is in
 * a given list. The order decides: risk wins over doc, doc over add, and add over edit. A message
 * that asks how, or tells of a problem, is let go before all of them.
 */
import { readQuestion } from './readQuestion'
import {
  ADD,
  ALL,
  BUSINESS,
  CANCEL,
  CHANGE_VERB,
  CONTACT,
  DAMAGE,
  DELETE,
  DOCUMENT,
  EXTRA_EDIT,
  FIELD,
  HOW,
  LOGIN,
  MY,
  NO_DOCUMENT,
  NUMBERING,
  OPEN_OR_EDIT,
  OWN_SCOPE,
  PAID,
  PARTICLE,
  PROFILE_FIELD,
  RECORD,
  RETURN,
  ROLE,
  SETTINGS_TOPIC,
  SHORT_LOOK,
  START,
  STOCK,
  TAX,
  TAX_RATE,
  TEAM,
  TEAM_VERB,
} from './workWords'
import { bag, digits, finder, rawWords, stem } from './words'

export type RecordWork = 'risk' | 'doc' | 'add' | 'edit'

type Words = ReadonlySet<string>

/**
 * Knows only 0 to 9, so recordWork passes the message through digits before splitting it.
 */
const isNumber = (word: string) => /^\d+$/.test(word)

/** Whether some word is left that can only be the name of a record. */
const hasName = (words: readonly string[], known: readonly Words[]) =>
  words.some(
    (word) =>
      !isNumber(word) &&
      !known.some((list) => list.has(word) || list.has(stem(word))) &&
      readQuestion(word).content.length > 0,
  )

const NUMBER = bag('number नंबर નંબર')
const INVOICE = bag('invoice bill बिल બિલ inv')

/** "Invoice number" in any of the languages. */
export const isInvoiceNumber = (finds: (list: Words) => boolean): boolean =>
  finds(NUMBER) && finds(INVOICE)

/** Work that is asked about twice: deleting, the team, the numbers, the shop's own details. */
function isRisky(words: readonly string[], finds: (list: Words) => boolean): boolean {
  if (finds(SETTINGS_TOPIC) || finds(SHORT_LOOK)) return false
  const edits = finds(CHANGE_VERB) || finds(EXTRA_EDIT)
  const editsOrDeletes = edits || finds(DELETE)
  if (finds(LOGIN) && finds(CONTACT) && editsOrDeletes) return true
  if ((finds(TEAM) || finds(ROLE)) && finds(TEAM_VERB) && !finds(ALL)) return true
  if (finds(NUMBERING) && (editsOrDeletes || finds(START))) return true
  // Digits point to one invoice, so an edit of "invoice number 12" is no risk by this rule; a
  // START word makes it one even with digits.
  if (isInvoiceNumber(finds) && (finds(START) || (editsOrDeletes && !words.some(isNumber)))) {
    return true
  }
  if (finds(DELETE) && finds(RECORD)) {
    // Settles every deletion of a record: without a word left over as its name it is no risk, and
    // the profile test below is not reached.
    return !finds(ALL) && !finds(BUSINESS) && hasName(words, [DELETE, RECORD, PARTICLE, MY])
  }
  return (
    (finds(MY) || finds(BUSINESS)) &&
    finds(PROFILE_FIELD) &&
    edits &&
    !finds(DELETE) &&
    !finds(RECORD)
  )
}

function isOnDocument(words: readonly string[], finds: (list: Words) => boolean): boolean {
  if (finds(NO_DOCUMENT)) return false
  if (finds(DOCUMENT) && finds(CANCEL)) return true
  if (!words.some(isNumber)) return false
  return (finds(DOCUMENT) && finds(OPEN_OR_EDIT)) || [RETURN, STOCK, DAMAGE, PAID].some(finds)
}

/** Work on the shop's records, which only the server prepares. */
export function recordWork(message: string): RecordWork | null {
  const words = rawWords(digits(message))
  const finds = finder(words)
  const { problem, where } = readQuestion(message)
  if (words.length === 0 || finds(HOW) || problem) return null
  if (isRisky(words, finds)) return 'risk'
  if (isOnDocument(words, finds)) return 'doc'
  // Stands after risk and doc, so those two are kept even when the message also asks where.
  if (where) return null
  if (finds(ADD) && finds(RECORD) && !finds(OWN_SCOPE)) return 'add'
  if (finds(TAX) && finds(TAX_RATE)) return null
  const edits = finds(CHANGE_VERB) || finds(EXTRA_EDIT)
  if (!edits || !finds(FIELD) || finds(OWN_SCOPE)) return null
  return hasName(words, [CHANGE_VERB, EXTRA_EDIT, FIELD, RECORD, PARTICLE]) ? 'edit' : null
}
