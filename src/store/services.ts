import { createServiceCache } from '../billing/serviceCache'
import { api } from '../net/client'
import { getToken } from '../net/session'
import { database } from './database'
import { ownerOf } from './ownerOf'

/** The shop's services, kept on this phone for billing without a connection. */
export const {
  cached: cachedServices,
  refresh: refreshServices,
  clear: clearServices,
} = createServiceCache({
  get: (key) => database.kv.get(key),
  set: (key, text) => database.kv.set(key, text),
  remove: (key) => database.kv.remove(key),
  shop: async () => ownerOf(await getToken()).businessId,
  fetch: (path) => api.get(path),
})
