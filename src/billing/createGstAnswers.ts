/*
 * Keeps three entries in the phone's store: the GST questions, the ids that owe an answer, and the
 * pending notes. Each entry has its own function that turns stored or fetched data of unknown
 * shape into a usable value, so damaged parts are dropped instead of reaching the callers.
 * Questions are replaced whole from the server, while ids and notes change through an update of
 * what is held.
 */
import { isRecord } from '../net/isRecord'
import type { GstQuestion } from './gstQuestions'
import { heldEntry, type KeyValues } from './heldEntry'
import type { AskCaNote } from './rateBook'

export interface GstAnswerStore extends KeyValues {
  /** An authenticated GET. */
  fetch: (path: string) => Promise<unknown>
}

const isNote = (value: unknown): value is AskCaNote =>
  isRecord(value) && typeof value.reason === 'string'

const notesOf = (value: unknown): Record<string, AskCaNote> => {
  const notes: Record<string, AskCaNote> = {}
  for (const [id, note] of Object.entries(isRecord(value) ? value : {})) {
    if (isNote(note)) notes[id] = note
  }
  return notes
}

const isText = (value: unknown): value is string => typeof value === 'string'

/**
 * What is no list reads as an empty set, and entries that are not text are left out.
 */
const idsOf = (value: unknown): ReadonlySet<string> =>
  new Set(Array.isArray(value) ? value.filter(isText) : [])

const isQuestion = (value: unknown): value is GstQuestion =>
  isRecord(value) &&
  typeof value.prefix === 'string' &&
  Array.isArray(value.except) &&
  Array.isArray(value.options)

/**
 * Null (no list at all) differs from an empty list: a refresh stores the empty one and ignores
 * null.
 */
const questionsOf = (value: unknown): GstQuestion[] | null =>
  Array.isArray(value) ? value.filter(isQuestion) : null

/** The GST questions on this phone, the items that owe an answer, and notes for the accountant. */
export function createGstAnswers(store: GstAnswerStore) {
  const questions = heldEntry(store, 'gst_questions_v1', questionsOf)
  const owing = heldEntry(store, 'gst_answer_needed_v1', idsOf)
  const notes = heldEntry(store, 'gst_ask_ca_pending_v1', notesOf)

  /** Null when the server gives none; the ones on the phone then stay. */
  async function refreshGstQuestions(): Promise<GstQuestion[] | null> {
    try {
      const answer = await store.fetch('/gst/rates/questions')
      const fresh = isRecord(answer) ? questionsOf(answer.items) : null
      // Awaited inside the try, so a write that rejects also ends in null.
      if (fresh) await questions.write(fresh)
      return fresh
    } catch {
      return null
    }
  }

  return {
    cachedGstQuestions: questions.read,

    refreshGstQuestions,
    itemsNeedingGstAnswer: owing.read,

    markNeedsGstAnswer: (productId: string, needed: boolean): Promise<void> =>
      owing.update((held) => {
        // Null leaves the store untouched, so marking an item twice costs no second write.
        if (held.has(productId) === needed) return null
        return needed ? [...held, productId] : [...held].filter((id) => id !== productId)
      }),

    pendingAskCa: notes.read,

    // Taking the product's own note out first lets one pattern serve both ways: a new note
    // replaces the earlier one, and null drops it, or changes nothing where there was none.
    rememberAskCa: (productId: string, note: AskCaNote | null): Promise<void> =>
      notes.update(({ [productId]: earlier, ...others }) => {
        if (note) return { ...others, [productId]: note }
        return earlier ? others : null
      }),
  }
}
