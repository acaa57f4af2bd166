import { z } from 'zod'
import { checkOpening, oldDebtOf } from '../../core/books/openings'
import { moveToBin, takeFromBin } from '../../core/bin/move'
import { upToToday } from '../../core/documents/dayToCome'
import { contactLedger } from '../../core/figures/contactLedger'
import { editContact } from '../../core/parties/editContact'
import { contactInput, contacts, type Contact, seesParty } from '../../core/parties/parties'
import { payoutAccounts } from '../../core/payments/payoutAccounts'
import { tellOfAdvance } from '../../core/team/tellOwner'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { area } from '../../frame/area'
import { evenLater, evenLaterTold, may, MAY_NOT, only } from '../../frame/rights'
import { found, pageOf } from '../../frame/pages'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'

const accountNumber = z.string().regex(/^\d{9,18}$/, 'An account number has 9 to 18 digits.')

const byName = (a: Contact, b: Contact): number => a.displayName.localeCompare(b.displayName)

/** Until a day to come their statement would say that nothing is owed, and their dues that it is. */
function openedByToday<Sent extends Pick<Contact, 'openingBalanceDate'>>(
  shop: Shop,
  sent: Sent,
): Sent {
  const { openingBalanceDate: day } = sent
  return day ? { ...sent, openingBalanceDate: upToToday(shop, day) } : sent
}

export const answers = area({
  answers: {
    'GET /contacts': may('contacts.read', ({ shop, query }) =>
      pageOf(
        query,
        contacts(shop)
          .list()
          .toSorted(byName)
          .filter(
            (party) =>
              (!query.isActive || String(party.isActive) === query.isActive) &&
              (!query.type || party.type === query.type) &&
              (!query.tag || party.tags?.includes(query.tag)) &&
              found(query.search, party.displayName, party.phone, party.gstin, party.aliases),
          ),
      ),
    ),

    'GET /contacts/{id}': may('contacts.read', ({ shop, params }) => contacts(shop).get(params.id)),

    // Whoever may see neither payments nor the books sees the party, but not their money.
    'GET /contacts/{id}/ledger': may(
      ['payments.read', 'accounting.read'],
      ({ shop, params, query }) => {
        const { id } = contacts(shop).get(params.id)
        // Without what others sold to them, it would say that they owe nothing.
        if (!seesParty(shop)(id)) {
          refuse(403, 'NOT_ALLOWED', MAY_NOT)
        }
        return contactLedger(shop, id, query)
      },
    ),

    // The first sale to nobody in particular makes the party for such sales: without it a cashier's bill would
    // never get its number.
    'POST /contacts': evenLater(['contacts.write', 'billing.write'], ({ shop, body }) => {
      const typed = body(contactInput)
      const { displayName, gstin } = typed
      const mayAdd = shop.can('contacts.write')
      const isWalkIn = isWalkInParty({ name: displayName, gstin })
      if (!mayAdd && !isWalkIn) refuse(403, 'NOT_ALLOWED', MAY_NOT)
      const sent = openedByToday(shop, mayAdd ? typed : { displayName })
      const party = contacts(shop).add({ type: 'CUSTOMER', ...sent, isActive: true })
      checkOpening(shop, null, party)
      tellOfAdvance(shop, { paise: -oldDebtOf(party), about: displayName })
      return party
    }),

    // Whoever may only add parties fills in what a bill needs: that is asked of each change.
    'PATCH /contacts/{id}': evenLaterTold(
      ['contacts.edit', 'contacts.write'],
      ({ shop, params, body, header }) =>
        editContact(shop, {
          id: params.id,
          changes: openedByToday(shop, body(contactInput.partial())),
          base: header('X-Base-Version'),
        }),
    ),

    'GET /contacts/{id}/payout-account': only(['owner'], ({ shop, params, log }) => {
      const { id, displayName } = contacts(shop).get(params.id)
      log({
        type: 'PAYOUT_ACCOUNT_SEEN',
        summary: 'looked at a supplier’s account number',
        subject: displayName,
        resourceType: 'contact',
        resourceId: id,
      })
      return { accountNumber: payoutAccounts(shop).get(id).accountNumber }
    }),
    'PUT /contacts/{id}/payout-account': may('contacts.edit', ({ shop, params, body }) => {
      const account = body(z.object({ accountNumber: accountNumber.nullable() }))
      const payoutAccountLast4 = account.accountNumber?.slice(-4) ?? null
      contacts(shop).change(params.id, { payoutAccountLast4 })
      payoutAccounts(shop).put(params.id, account, account)
      return { payoutAccountLast4 }
    }),

    // Deleted parties stay for the bills that name them, so that both of these can be repeated.
    'DELETE /contacts/{id}': evenLaterTold('contacts.delete', ({ shop, params }) => {
      moveToBin(shop, 'contacts', params.id)
      return contacts(shop).get(params.id)
    }),
    'POST /contacts/{id}/restore': evenLater('contacts.delete', ({ shop, params }) => {
      takeFromBin(shop, 'contacts', params.id)
      return contacts(shop).get(params.id)
    }),
  },

  deeds: {
    'changed a supplier’s bank account': ['PUT /contacts/{id}/payout-account'],
    'brought a customer or supplier back': ['POST /contacts/{id}/restore'],
  },
})
