import { useEffect, useState } from 'react'
import type { ServiceItem } from './serviceItem'
import { cachedServices, refreshServices } from './services'

/** The shop's services: undefined until the phone's copy is read, null where there is none. */
export function useServices(online: boolean, asked = 0): ServiceItem[] | null | undefined {
  const [services, setServices] = useState<ServiceItem[] | null>()
  useEffect(() => {
    let wanted = true
    const load = async () => {
      const kept = await cachedServices()
      if (!wanted) return
      setServices((shown) => shown ?? kept)
      const fresh = online ? await refreshServices() : null
      if (wanted && fresh) setServices(fresh)
    }
    void load()
    return () => {
      wanted = false
    }
  }, [online, asked])
  return services
}
