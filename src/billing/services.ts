import { api } from '../net/client'
import { signedInShop } from '../net/session'
import { database } from '../store/database'
import { createServiceCache } from './createServiceCache'

const cache = createServiceCache({
  ...database.kv,
  shop: signedInShop,
  fetch: (path) => api.get(path),
})

export const cachedServices = cache.cached
export const refreshServices = cache.refresh
export const clearServiceCache = cache.clear
