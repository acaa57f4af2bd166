/*
 * Keeps named sets of measurement values as shop records, bound to a customer by contactId.
 * Reading and saving first look the customer up among the contacts and use the id found there,
 * while removal compares the id from the path with the one on the set. Within a customer the name,
 * compared without regard to case, decides whether a save changes a set or adds one.
 */
import { z } from 'zod'
import { MEASURE_TEXT_MAX } from '#/desks/jobs/form/rules/measurements'
import { measurementsInput } from '#server/core/jobs/jobs'
import { contacts } from '#server/core/parties/parties'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

interface Measurements {
  contactId: string
  name: string
  values: Record<string, string>
}

const sets = (shop: Shop) => shop.records<Measurements>('measurements', 'Saved set')

export const answers = area({
  answers: {
    'GET /customer-measurements/{customerId}': may('billing.read', ({ shop, params }) => ({
      items: sets(shop)
        .list({ where: { contactId: contacts(shop).get(params.customerId).id } })
        .map(({ id, name, values }) => ({ id, name, values })),
    })),

    'PUT /customer-measurements/{customerId}': may('billing.write', ({ shop, params, body }) => {
      const sent = body(z.object({ name: text(MEASURE_TEXT_MAX), values: measurementsInput }))
      const contactId = contacts(shop).get(params.customerId).id
      const before = sets(shop)
        .list({ where: { contactId } })
        .find(({ name }) => name.toLowerCase() === sent.name.toLowerCase())
      // After "Shirt", saving "shirt" changes that same set under its old id instead of adding a
      // second one.
      return before ? sets(shop).change(before.id, sent) : sets(shop).add({ ...sent, contactId })
    }),

    'DELETE /customer-measurements/{customerId}/{id}': may(
      'billing.write',
      ({ shop, params: { customerId, id } }) => {
        const set = sets(shop).get(id)
        // A set that belongs to another customer stays, and the answer is null just the same.
        if (set.contactId === customerId) sets(shop).remove(id)
        return null
      },
    ),
  },

  deeds: {
    'saved measurements': ['PUT /customer-measurements/{customerId}'],
    'removed saved measurements': ['DELETE /customer-measurements/{customerId}/{id}'],
  },
})
