import { keptCopy } from '#/store/keptCopy'
import type { SchoolKit } from '#/sell/bill/rules/kitDiscounts'
import { listSchoolKits } from './client'

const kits = keptCopy<readonly SchoolKit[]>({
  key: 'ql.kits',
  ask: async () => (await listSchoolKits()).items,
  // This phone keeps only what the server answered.
  clean: (value) => (Array.isArray(value) ? (value as SchoolKit[]) : null),
})

export const cachedKits = kits.kept
export const refreshKits = kits.refresh
/** Undefined until the phone has looked, null where there is no copy. */
export const useKits = kits.useCopy
