import { api } from '../net/client'
import { getToken } from '../net/session'
import { database } from '../store/database'
import { ownerOf } from '../store/ownerOf'
import { createServiceCache } from './createServiceCache'

const cache = createServiceCache({
  ...database.kv,
  shop: async () => ownerOf(await getToken()).businessId,
  fetch: (path) => api.get(path),
})

export const cachedServices = cache.cached
export const refreshServices = cache.refresh
export const clearServiceCache = cache.clear
