/*
 * Serves the storage desk: opens lots, writes down bags, loans and repayments, bills the rent and
 * closes lots. Schemas check what is sent, the functions in core/storage do the work, and lots go
 * out through sentLot so that lists, single reads and changes share one shape. Loading the module
 * also registers storage loans with the books. Reading needs billing.read and every change
 * billing.write.
 */
import { z } from 'zod'
import { languageOf } from '#/i18n/languageOf'
import { PAY_SOURCES } from '#/desks/mandi/rules/paySources'
import {
  ENTRY_KINDS,
  GOODS_KINDS,
  MOST_BAGS,
  type RentBasis,
} from '#/desks/mandi/storage/rules/lot'
import { unmatchEntry } from '#server/core/banking/reconcile'
import { keepInBooks } from '#server/core/books/books'
import { checkSeen } from '#server/core/changes/edits'
import {
  addEntry,
  billLot,
  changeLot,
  closeLot,
  ledgers,
  lots,
  openLot,
  sentLot,
  storageLoanSource,
  summaryOf,
  voidEntry,
} from '#server/core/storage/lots'
import { lotStatement } from '#server/core/storage/statement'
import { contacts } from '#server/core/parties/parties'
import { seedStorage } from '#server/demo/seedStorage'
import { area } from '#server/frame/area'
import { bps, day, paise, readInput, text } from '#server/frame/input'
import { found, pageOf } from '#server/frame/pages'
import { evenLater, may } from '#server/frame/rights'

// Runs once on import, before any request is answered.
keepInBooks(storageLoanSource)

/**
 * Shared by the schemas for a new lot and for a change. The nullish fields accept null, which a
 * new lot treats as not given but a change treats as a wish to empty the field.
 */
const lotFields = {
  commodity: text(80),
  goodsKind: z.enum(GOODS_KINDS.map(([kind]) => kind)),
  season: text(20),
  ratePerBagPaise: paise,
  chamber: text(30).nullish(),
  loanPerBagPaise: paise.nullish(),
  interestBps: bps.nullish(),
  notes: text(300).nullish(),
}

const withoutNulls = <Of extends object>(fields: Of) =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== null && value !== undefined),
  )

/**
 * Interest that is left out or null becomes 0, and an empty chamber or note is dropped. The limit
 * per bag passes as sent, so null stays null.
 */
const newLot = z
  .object({ ...lotFields, depositorContactId: text(100) })
  .transform(({ chamber, notes, interestBps, ...lot }) => ({
    ...lot,
    interestBps: interestBps ?? 0,
    ...(chamber && { chamber }),
    ...(notes && { notes }),
  }))

/**
 * Every field may be left out. The depositor is not among them, and zod strips unknown keys, so a
 * change cannot move a lot to another contact.
 */
const lotChange = z.object(lotFields).partial()

/**
 * Two rules go across the fields. Bags are required for IN and OUT and forbidden for other kinds.
 * Without bags there must be money above zero, where interest counts for REPAY alone: a REPAY of
 * ₹50 interest passes, a LOAN with just that is refused.
 */
const entry = z
  .object({
    kind: z.enum(ENTRY_KINDS.map(([kind]) => kind)),
    onDate: day,
    bags: z.int().min(1).max(MOST_BAGS).optional(),
    amountPaise: paise.optional(),
    interestPaise: paise.optional(),
    source: z.enum(PAY_SOURCES.map(([one]) => one)).optional(),
    vehicleNo: text(20).optional(),
    note: text(200).optional(),
  })
  .refine(
    ({ kind, bags }) => (kind === 'IN' || kind === 'OUT') === (bags !== undefined),
    'Type the bags.',
  )
  .refine(
    ({ kind, bags, amountPaise = 0, interestPaise = 0 }) =>
      bags !== undefined || amountPaise + (kind === 'REPAY' ? interestPaise : 0) > 0,
    'Type the amount.',
  )

const basis = z.enum(['DELIVERED', 'SEASON_END'] satisfies RentBasis[])
const closing = z.object({ forgivenPaise: paise.optional() })
const reason = z.object({ reason: text(120).min(3) })

export const answers = area({
  answers: {
    'GET /warehouse/summary': may('billing.read', ({ shop }) => summaryOf(shop)),
    'GET /warehouse/lots': may('billing.read', ({ shop, query }) => {
      // Upper-cased, so that open finds OPEN. Without a status, lots of every status are listed.
      const status = query.status?.toUpperCase()
      const page = pageOf(
        query,
        lots(shop)
          .list({ newestFirst: true })
          .filter(
            (lot) =>
              (!status || lot.status === status) &&
              found(
                query.search,
                lot.number,
                lot.commodity,
                lot.chamber,
                contacts(shop).find(lot.depositorContactId)?.displayName,
              ),
          ),
      )
      // Fetched once for the request and then asked for each lot on the page, not for every lot
      // that matched.
      const ledger = ledgers(shop)
      return {
        ...page,
        items: page.items.map((lot) => sentLot(shop, lot, { ledger: ledger(lot) })),
      }
    }),
    'GET /warehouse/lots/{id}': may('billing.read', ({ shop, params, query }) =>
      sentLot(shop, lots(shop).get(params.id), {
        asOn: query.asOn ? readInput(day, query.asOn) : undefined,
      }),
    ),
    'POST /warehouse/lots': evenLater('billing.write', ({ shop, body }) =>
      sentLot(shop, openLot(shop, body(newLot))),
    ),
    'PATCH /warehouse/lots/{id}': may('billing.write', ({ shop, params, body, header }) => {
      // The version the sender started from is checked before the body is read or anything is
      // changed.
      checkSeen(shop, lots(shop), params.id, header('X-Base-Version'))
      const changes = body(lotChange)
      // withoutNulls drops every null, so those that mean emptying are put back one by one:
      // interest as 0, the limit per bag as null, chamber and notes as text. A field that was not
      // sent appears nowhere and keeps its value.
      const emptied = { ...(changes.interestBps === null && { interestBps: 0 }) }
      return sentLot(
        shop,
        changeLot(shop, params.id, {
          ...withoutNulls(changes),
          ...(changes.loanPerBagPaise === null && { loanPerBagPaise: null }),
          ...(changes.chamber === null && { chamber: '' }),
          ...(changes.notes === null && { notes: '' }),
          ...emptied,
        }),
      )
    }),
    'POST /warehouse/lots/{id}/entries': evenLater('billing.write', ({ shop, params, body }) =>
      addEntry(shop, params.id, body(entry)),
    ),
    'POST /warehouse/entries/{id}/void': may('billing.write', ({ shop, params, body }) => {
      // Any match with the bank is undone first, by the same id, and then the entry itself is
      // voided.
      unmatchEntry(shop, params.id)
      return voidEntry(shop, params.id, body(reason).reason)
    }),
    'POST /warehouse/lots/{id}/bill': may('billing.write', ({ shop, params, body }) => ({
      invoiceId: billLot(shop, params.id, body(z.object({ basis })).basis),
    })),
    'POST /warehouse/lots/{id}/close': may('billing.write', ({ shop, params, body }) =>
      closeLot(shop, params.id, body(closing).forgivenPaise),
    ),
    'GET /warehouse/lots/{id}/statement': may(
      'billing.read',
      ({ query }) => languageOf(query.lang),
      ({ shop, params }, language) => lotStatement(shop, params.id, language),
    ),
  },

  nameables: {
    // Offers the open lots, newest first, under their numbers. Closed lots are left out.
    bill: (shop) =>
      lots(shop)
        .list({ where: { status: 'OPEN' }, newestFirst: true })
        .map(({ id, number, depositorContactId }) => ({
          id,
          label: number,
          contactId: depositorContactId,
        })),
  },

  deeds: {
    'opened a storage lot': ['POST /warehouse/lots'],
    'changed a storage lot': ['PATCH /warehouse/lots/{id}'],
    'wrote down bags or a loan': ['POST /warehouse/lots/{id}/entries'],
    'took back an entry of a storage lot': ['POST /warehouse/entries/{id}/void'],
    'made a bill for storage': ['POST /warehouse/lots/{id}/bill'],
    'closed a storage lot': ['POST /warehouse/lots/{id}/close'],
  },

  seed: seedStorage,
})
