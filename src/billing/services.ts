import { api } from '../net/client'
import { setKnownServices } from '../net/keep/knownIn'
import { keptCopy } from '../store/keptCopy'
import { cleanServices, fetchAllServices } from './fetchAllServices'

/** The shop's services, so that they can be billed without a connection. */
const services = keptCopy({
  key: 'service_items_v1',
  ask: () => fetchAllServices((path) => api.get(path)),
  clean: cleanServices,
})

export const cachedServices = services.kept
setKnownServices(cachedServices)
export const refreshServices = services.refresh
/** Undefined until the phone has looked, null where there is no copy. */
export const useServices = services.useCopy
