import { keptCopy } from '#/store/keptCopy'
import { listPosStores, type PosStore } from '#/sell/till/client'
import { isValueObject } from '#/trade/rules/cleanTradeFields'

const isStore = (value: unknown): value is PosStore =>
  isValueObject(value) && typeof value['id'] === 'string' && typeof value['name'] === 'string'

const stores = keptCopy<readonly PosStore[]>({
  key: 'stores_v1',
  ask: listPosStores,
  clean: (value) => (Array.isArray(value) ? value.filter(isStore) : null),
  freshMs: 60_000,
})

/** Where a bill was made, in a shop with several stores; a bill that names none is the main one's. */
export function useStoreName(storeId: string | undefined): string | null {
  const all = stores.useCopy() ?? []
  if (all.length < 2) return null
  return (
    (all.find(({ id }) => id === storeId) ?? all.find(({ isDefault }) => isDefault))?.name ?? null
  )
}
