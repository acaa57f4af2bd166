/*
 * Binds the GST answers logic to this phone: what it keeps goes through the database's `kv`, what
 * it asks goes through `api.get`. The one instance is made on import, and the exported functions
 * only pass their arguments on, so all callers work with the same one.
 */
import { createGstAnswers } from '../billing/gstAnswers'
import type { AskCaNote } from '../billing/rateBook'
import { api } from '../net/client'
import { database } from './database'

/** The GST questions, answers owed and notes for the accountant, kept on this phone. */
const answers = createGstAnswers({
  get: (key) => database.kv.get(key),
  set: (key, text) => database.kv.set(key, text),
  fetch: (path) => api.get(path),
})

export const cachedGstQuestions = () => answers.cachedGstQuestions()
export const refreshGstQuestions = () => answers.refreshGstQuestions()
export const itemsNeedingGstAnswer = () => answers.itemsNeedingGstAnswer()
export const markNeedsGstAnswer = (productId: string, needed: boolean) =>
  answers.markNeedsGstAnswer(productId, needed)
export const pendingAskCa = () => answers.pendingAskCa()
export const rememberAskCa = (productId: string, note: AskCaNote | null) =>
  answers.rememberAskCa(productId, note)
