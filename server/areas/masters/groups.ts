/*
 * Keeps named groups of contacts and gives a whole group a discount at once. A group holds only
 * the ids of its members; the contacts themselves are fetched when they are listed or changed.
 * Answers about a group pass through `sentGroup`, which sends a count in place of the ids.
 * Deleting puts a group into the bin, and the lists tell groups in use from the others by
 * `isActive`.
 */
import { z } from 'zod'
import { moveToBin } from '../../core/bin/move'
import { takeEdit } from '../../core/changes/edits'
import { contacts, type Contact } from '../../core/parties/parties'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { pageOf } from '../../frame/pages'
import type { Saved } from '../../frame/records'
import { may } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

interface Group {
  name: string
  description?: string | null
  /**
   * Each id stands here once, since adding members drops repeats before the save.
   */
  contactIds: string[]
  isActive: boolean
}

const groups = (shop: Shop) => shop.records<Group>('contactGroup', 'Group')

/** A group of before there was a bin for them says nothing of it. */
const isInUse = ({ isActive }: Partial<Group>): boolean => isActive !== false

const groupInput = z.object({ name: text(120), description: text(500).nullish() })

/**
 * The order of the spread matters: the null comes first so that a kept description replaces it,
 * and `isActive` comes after so that a group without the flag still goes out as true.
 */
const sentGroup = ({ contactIds, ...group }: Saved<Group>) => ({
  description: null,
  ...group,
  isActive: isInUse(group),
  memberCount: contactIds.length,
})

const byName = (a: Contact, b: Contact): number => a.displayName.localeCompare(b.displayName)

/**
 * Sorted by name for each answer, whatever the order of the ids. An id whose contact is not found
 * is skipped.
 */
const membersOf = (shop: Shop, id: string): Saved<Contact>[] =>
  groups(shop)
    .get(id)
    .contactIds.flatMap((contactId) => contacts(shop).find(contactId) ?? [])
    .toSorted(byName)

export const answers = area({
  answers: {
    'GET /contact-groups': may('contacts.read', ({ shop, query }) => {
      // Groups in use are the default; only the text "false" asks for the others.
      const wanted = query.isActive !== 'false'
      const all = groups(shop).list()
      // Filtered before it is cut into pages, so that pages are filled with wanted groups only.
      return pageOf(query, all.filter((group) => isInUse(group) === wanted).map(sentGroup))
    }),
    'POST /contact-groups': may('contacts.write', ({ shop, body }) =>
      sentGroup(groups(shop).add({ ...body(groupInput), contactIds: [], isActive: true })),
    ),
    'PATCH /contact-groups/{id}': may('contacts.edit', ({ shop, params, body }) =>
      sentGroup(groups(shop).change(params.id, body(groupInput.partial()))),
    ),
    'DELETE /contact-groups/{id}': may('contacts.delete', ({ shop, params }) => {
      moveToBin(shop, 'contact_groups', params.id)
    }),

    'GET /contact-groups/{id}/members': may('contacts.read', ({ shop, params, query }) =>
      pageOf(
        query,
        membersOf(shop, params.id).map(({ id, displayName, phone = null, isActive }) => ({
          id,
          displayName,
          phone,
          isActive,
        })),
      ),
    ),
    // Somebody who is in the group already stays in it, once.
    'POST /contact-groups/{id}/members': may('contacts.edit', ({ shop, params, body }) => {
      const sent = body(z.object({ contactIds: z.array(z.string()).min(1).max(500) }))
      // Looks up each contact before anything is saved, so one unknown id refuses the whole
      // request and nobody is added.
      for (const id of sent.contactIds) contacts(shop).get(id)
      const { contactIds } = groups(shop).get(params.id)
      // The set keeps the first of each id and the order: members 1 and 2 plus 2 and 3 give 1, 2,
      // 3.
      const all = [...new Set([...contactIds, ...sent.contactIds])]
      return sentGroup(groups(shop).change(params.id, { contactIds: all }))
    }),
    'DELETE /contact-groups/{id}/members/{contactId}': may(
      'contacts.edit',
      ({ shop, params: { id, contactId } }) => {
        // Taking out somebody who is not a member changes nothing and is no error.
        const others = groups(shop)
          .get(id)
          .contactIds.filter((one) => one !== contactId)
        return sentGroup(groups(shop).change(id, { contactIds: others }))
      },
    ),
    'GET /contacts/{id}/groups': may('contacts.read', ({ shop, params }) =>
      groups(shop)
        .list()
        .filter((group) => isInUse(group) && group.contactIds.includes(params.id))
        .map(sentGroup),
    ),

    'POST /pharmacy/mrp-discount/group/{id}': may('contacts.edit', ({ shop, params, body }) => {
      const { pct } = body(z.object({ pct: z.int().min(0).max(50) }))
      // Inactive members keep the discount they had and are not in the count that is sent back.
      const members = membersOf(shop, params.id).filter(({ isActive }) => isActive)
      for (const { id, tradeFields: before } of members) {
        // The old discount is taken out and the rest kept, because the edit sends `tradeFields` as
        // one whole; without `others` an allergy noted there would be left out of it.
        const { mrpDiscountPct: _before, ...others } = fieldsIn(before)
        // With 10, an allergy stays and the discount becomes 10; with 0 only the allergy is left.
        const tradeFields = pct > 0 ? { ...others, mrpDiscountPct: pct } : others
        const edit = { kind: 'contact', id, changes: { tradeFields }, base: undefined } as const
        takeEdit(shop, contacts(shop), ({ displayName }) => displayName, edit)
      }
      return { customers: members.length }
    }),
  },

  deeds: {
    'changed the customer groups': [
      'POST /contact-groups',
      'PATCH /contact-groups/{id}',
      'DELETE /contact-groups/{id}',
      'POST /contact-groups/{id}/members',
      'DELETE /contact-groups/{id}/members/{contactId}',
    ],
    'changed the offers': ['POST /pharmacy/mrp-discount/group/{id}'],
  },

  seed: (shop) => {
    // Takes the second to the fourth active customer, or fewer if the shop has fewer.
    const customers = contacts(shop)
      .list({ where: { type: 'CUSTOMER', isActive: true } })
      .slice(1, 4)
    groups(shop).add({
      name: 'Wholesale customers',
      description: 'Gets trade prices',
      contactIds: customers.map(({ id }) => id),
      isActive: true,
    })
  },
})

/**
 * Gives a fresh object, empty for anything that is not one. It may stand below its use, as the
 * handler runs only after the module has loaded.
 */
const fieldsIn = (kept: unknown): Record<string, unknown> =>
  typeof kept === 'object' && kept ? { ...kept } : {}
