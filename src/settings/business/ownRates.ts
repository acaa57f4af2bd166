import { isRecord } from '#/net/isRecord'
import { keptCopy } from '#/store/keptCopy'
import { listTaxRates } from './client'

const rateIn = (rate: unknown): number[] =>
  isRecord(rate) && rate['isActive'] === true && typeof rate['rateBps'] === 'number'
    ? [rate['rateBps']]
    : []

/** The GST rates that the shop has added to those of its trade: its item form offers them, offline too. */
export const ownRates = keptCopy<readonly number[]>({
  key: 'own_tax_rates_v1',
  ask: async () => (await listTaxRates()).taxRates.flatMap(rateIn),
  clean: (value) =>
    Array.isArray(value) ? value.filter((bps): bps is number => typeof bps === 'number') : null,
  freshMs: 60_000,
})
