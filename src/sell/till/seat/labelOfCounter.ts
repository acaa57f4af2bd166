import { listDevices } from '#/store/device/client'
import { countersOf } from '../rules/seats'

/** The name that a counter has by now; null when that cannot be read. */
export async function labelOfCounter(id: string): Promise<string | null> {
  const counters = await listDevices().then(countersOf, () => [])
  return counters.find((counter) => counter.id === id)?.label ?? null
}
