/*
 * Binds the GST answers to the app's database and API client, one shared set for all importers.
 */
import { api } from '../net/client'
import { database } from '../store/database'
import { createGstAnswers } from './createGstAnswers'

export const {
  cachedGstQuestions,
  refreshGstQuestions,
  itemsNeedingGstAnswer,
  markNeedsGstAnswer,
  pendingAskCa,
  rememberAskCa,
} = createGstAnswers({ ...database.kv, fetch: (path) => api.get(path) })
