/*
 * Answers the requests on yearly maintenance contracts, their visits and their sites. The schemas
 * at the top bound what a body may hold; the handlers pass the checked values to the core
 * functions and shape the reply with sentContract or sentVisit. The area also carries names for
 * what was done, the bills that wait, the visit tables and the demo seed.
 */
import { z } from 'zod'
import { type AmcFilter, MOST_PARTS, MOST_VISITS } from '#/desks/maintenance/rules/contract'
import {
  AMC_VISIT_INDEX,
  billFee,
  billParts,
  feeBills,
  cancelContract,
  closeVisit,
  contractWithId,
  listed,
  logCall,
  makeContract,
  openVisits,
  renew,
  sentContract,
  sentVisit,
  sitesOf,
  skipVisit,
} from '../../core/maintenance/contracts'
import { contacts } from '../../core/parties/parties'
import { seedMaintenance } from '../../demo/seedMaintenance'
import { area } from '../../frame/area'
import { day, paise, readInput, text } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { evenLater, may } from '../../frame/rights'

/**
 * A contract may have no visits at all, since visitsPerYear starts at 0. Optional fields may be
 * left out, but null does not pass for them.
 */
const newContract = z.object({
  contactId: text(100),
  siteAddress: text(300),
  appliance: text(120),
  makeModel: text(120).optional(),
  serialNo: text(60).optional(),
  startOn: day,
  visitsPerYear: z.int().min(0).max(MOST_VISITS),
  amountPaise: paise,
  partsIncluded: z.boolean(),
  notes: text(300).optional(),
})

/**
 * The list of parts must be sent even when none were used; an empty list is fine. A part that is
 * listed counts at least one piece.
 */
const closed = z.object({
  technician: text(80).optional(),
  notes: text(300).optional(),
  parts: z
    .array(z.object({ name: text(80), quantity: z.int().min(1).max(MOST_PARTS), ratePaise: paise }))
    .max(100),
})

/**
 * The satisfies check makes the compiler refuse a word here that AmcFilter does not know. It does
 * not notice when AmcFilter gains a word that is missing here.
 */
const filters = z.enum(['active', 'renewal', 'all'] satisfies AmcFilter[])

/**
 * The strings in deeds repeat the keys in answers, so a path that changes in one must change in
 * the other. Closing and skipping a visit go through evenLater, where the other routes use may.
 */
export const answers = area({
  answers: {
    'GET /amc/contracts': may('billing.read', ({ shop, query }) => {
      // Filter and search run over the whole list before pageOf cuts it, so the page counts
      // matches only. Without a filter in the query the list is read as all.
      const page = pageOf(
        query,
        listed(shop, readInput(filters, query.filter ?? 'all')).filter((one) =>
          found(
            query.search,
            one.number,
            one.appliance,
            one.siteAddress,
            one.serialNo,
            // A customer whose lift stands still says his name first.
            contacts(shop).find(one.contactId)?.displayName,
          ),
        ),
      )
      // Only the contracts of this page are shaped for sending; the other fields of the page stay
      // as they are.
      return { ...page, items: page.items.map((one) => sentContract(shop, one)) }
    }),
    'GET /amc/contracts/{id}': may('billing.read', ({ shop, params }) =>
      contractWithId(shop, params.id),
    ),
    'POST /amc/contracts': may('billing.write', ({ shop, body }) =>
      sentContract(shop, makeContract(shop, body(newContract))),
    ),
    'POST /amc/contracts/{id}/renew': may('billing.write', ({ shop, params, body }) => {
      // The amount may be left out, and renew then gets undefined and has to settle the new fee
      // itself.
      const { amountPaise } = body(z.object({ amountPaise: paise.optional() }))
      return sentContract(shop, renew(shop, params.id, amountPaise))
    }),
    'POST /amc/contracts/{id}/cancel': may('billing.write', ({ shop, params }) =>
      sentContract(shop, cancelContract(shop, params.id)),
    ),
    'POST /amc/contracts/{id}/call': may('billing.write', ({ shop, params, body }) => {
      // Missing notes become null here, so logCall gets text or null, not undefined.
      const { notes = null } = body(z.object({ notes: text(300).optional() }))
      return sentVisit(shop, logCall(shop, params.id, notes))
    }),
    'POST /amc/contracts/{id}/bill': may('billing.write', ({ shop, params }) => ({
      invoiceId: billFee(shop, params.id),
    })),
    'POST /amc/contracts/{id}/bill-parts': may('billing.write', ({ shop, params }) => ({
      invoiceId: billParts(shop, params.id),
    })),

    'GET /amc/visits': may('billing.read', ({ shop }) => ({ items: openVisits(shop) })),
    'POST /amc/visits/{id}/done': evenLater('billing.write', ({ shop, params, body }) =>
      sentVisit(shop, closeVisit(shop, params.id, body(closed))),
    ),
    'POST /amc/visits/{id}/skip': evenLater('billing.write', ({ shop, params }) =>
      sentVisit(shop, skipVisit(shop, params.id)),
    ),

    'GET /amc/sites': may('billing.read', ({ shop, query }) => ({
      items: sitesOf(shop, query.contactId ?? ''),
    })),
  },

  nameables: { bill: (shop) => feeBills.waiting(shop) },

  deeds: {
    'made an AMC contract': ['POST /amc/contracts'],
    'renewed an AMC contract': ['POST /amc/contracts/{id}/renew'],
    'cancelled an AMC contract': ['POST /amc/contracts/{id}/cancel'],
    'logged a breakdown call': ['POST /amc/contracts/{id}/call'],
    'made the bill of an AMC contract': ['POST /amc/contracts/{id}/bill'],
    'made a bill for parts used': ['POST /amc/contracts/{id}/bill-parts'],
    'closed an AMC visit': ['POST /amc/visits/{id}/done'],
    'skipped an AMC visit': ['POST /amc/visits/{id}/skip'],
  },

  tables: AMC_VISIT_INDEX,
  seed: seedMaintenance,
})
