/*
 * Keeps a shop's tax rates and the groups made of them. Groups store only the ids of their rates,
 * so names, sums and the count of uses are worked out at each reading and follow the rates as they
 * are. The handlers for adding and changing rates together see to it that no more than one rate is
 * the default and that it is switched on.
 */
import { z } from 'zod'
import type { TaxRate } from '#/settings/business/client'
import { area } from '../../frame/area'
import { bps, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

const AUTHORITY =
  'The GST Council sets the rate of each HSN and SAC code, and every item takes the rate of its own code.'

/**
 * Rates are in basis points: 500 is 5%.
 */
const newRate = z.object({
  name: text(60),
  rateBps: bps,
  cgstBps: bps.nullish(),
  sgstBps: bps.nullish(),
  igstBps: bps.nullish(),
  cessBps: bps.nullish(),
})

/**
 * One change at a time: the strict shapes turn away a body that has both fields. The default
 * cannot be set to false, it only moves when another rate is chosen or goes when its rate is
 * switched off.
 */
const rateChange = z.union([
  z.strictObject({ isActive: z.boolean() }),
  z.strictObject({ isDefault: z.literal(true) }),
])

const newGroup = z.object({ name: text(60), taxRateIds: z.array(z.string()).max(20) })

type Rate = Omit<TaxRate, 'id' | 'usedOn'>
type Group = z.output<typeof newGroup>

const ratesOf = (shop: Shop) => shop.records<Rate>('taxRate', 'Tax rate')
const groupsOf = (shop: Shop) => shop.records<Group>('taxGroup')

export const answers = area({
  answers: {
    'GET /tax-rates': may(['settings.read', 'billing.read'], ({ shop }) => {
      // The ids of all groups in one list. A group holds a rate once at most, so counting an id
      // gives the number of groups that use it.
      const used = groupsOf(shop)
        .list()
        .flatMap(({ taxRateIds }) => taxRateIds)
      return {
        authority: AUTHORITY,
        taxRates: ratesOf(shop)
          .list()
          .map((rate) => ({ ...rate, usedOn: used.filter((id) => id === rate.id).length })),
      }
    }),
    'POST /tax-rates': only(['owner', 'admin'], ({ shop, body }) => {
      const rate = body(newRate)
      const rates = ratesOf(shop)
      if (rates.first({ name: rate.name })) {
        refuse(409, 'RATE_EXISTS', 'The shop has a tax rate with this name already.')
      }
      // Becomes the default when no other rate is, which is so for the first one and also after
      // the default was switched off.
      return rates.add({
        ...rate,
        isActive: true,
        isDefault: rates.first({ isDefault: true }) === null,
      })
    }),
    'PATCH /tax-rates/{id}': only(['owner', 'admin'], ({ shop, params, body }) => {
      const change = body(rateChange)
      const rates = ratesOf(shop)
      const rate = rates.get(params.id)
      // Switching a rate on again does not give it back its place as the default.
      if ('isActive' in change) {
        // What is switched off is offered to nobody, least of all first.
        return rates.change(rate.id, change.isActive ? change : { ...change, isDefault: false })
      }
      if (!rate.isActive) refuse(409, 'RATE_OFF', 'This rate is switched off. Switch it on first.')
      // The old default is cleared before the new one is set, so two are never left standing.
      for (const { id } of rates.list({ where: { isDefault: true } })) {
        rates.change(id, { isDefault: false })
      }
      return rates.change(rate.id, { isDefault: true })
    }),

    'GET /tax-groups': may(['settings.read', 'billing.read'], ({ shop }) => ({
      taxGroups: groupsOf(shop)
        .list()
        .map(({ taxRateIds, ...group }) => {
          // An id whose rate is not found adds nothing to the list, so the group can still be
          // shown.
          const rates = taxRateIds.flatMap((id) => ratesOf(shop).find(id) ?? [])
          return {
            ...group,
            rates: rates.map(({ name, rateBps }) => ({ name, rateBps })),
            combinedRateBps: rates.reduce((sum, { rateBps }) => sum + rateBps, 0),
          }
        }),
    })),
    'POST /tax-groups': only(['owner', 'admin'], ({ shop, body }) => {
      const group = body(newGroup)
      if (groupsOf(shop).first({ name: group.name })) {
        refuse(409, 'GROUP_EXISTS', 'The shop has a tax group with this name already.')
      }
      // Without this a rate sent twice would be added twice to the combined rate and counted twice
      // as used.
      const taxRateIds = [...new Set(group.taxRateIds)]
      // The result is not needed: the lookup is there to stop an id that belongs to no rate of
      // this shop.
      for (const id of taxRateIds) ratesOf(shop).get(id)
      return groupsOf(shop).add({ ...group, taxRateIds })
    }),
  },

  deeds: {
    'changed the tax rates': ['POST /tax-rates', 'PATCH /tax-rates/{id}', 'POST /tax-groups'],
  },
})
