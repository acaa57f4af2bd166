import type { AccessBox } from './accessGrid'
import { ACCESS_PRESETS } from './accessPresets'

/** The job that each role usually has. */
const PRESET_OF_ROLE = {
  owner: 'admin',
  admin: 'admin',
  accountant: 'accountant',
  sales: 'salesman',
  staff: 'cashier',
  viewer: 'viewer',
  captain: 'captain',
  ca: 'viewer',
} as const satisfies Record<string, string>

/** What a role may do while nobody has chosen. */
export function usualBoxes(role: string): readonly AccessBox[] {
  const job = Object.entries(PRESET_OF_ROLE).find(([name]) => name === role)?.[1]
  return ACCESS_PRESETS.find(({ id }) => id === job)?.boxes ?? []
}
