/*
 * Feeds the farmers' milk into the books and adds up the milk that still waits for a payment
 * cycle. Milk entries are grouped in SQL and raise payables on the day of pouring; cycles are
 * walked as records and lower payables again, once for what is taken off and once for the payment.
 * The index and the queries are built from the same SQL fragments, so that their expressions
 * match.
 */
import { contacts } from '../parties/parties'
import { groupSql, valuesOf } from '../books/heads'
import {
  type Amount,
  amounts,
  type Asked,
  isWithin,
  type Source,
  type Voucher,
} from '../books/voucher'
import type { Shop } from '../../frame/shop'
import { cycles } from './cycles'

/**
 * The name goes into the SQL text as it is, so pass only field names fixed in code.
 */
const field = (name: string) => `json_extract(data, '$.${name}')`
/**
 * Where owedFrom is set it wins over the day of collection, both in the index and in the range
 * that is asked for.
 */
const DAY = `coalesce(${field('owedFrom')}, ${field('collectedOn')})`

/**
 * A JSON null reads as SQL NULL here, so milk waits again once cancelCycle has set its cycleId
 * back to null.
 */
const IS_WAITING = `kind = 'dairyMilk' AND ${field('voidedAt')} IS NULL AND ${field('cycleId')} IS NULL`

/** A dairy writes down milk twice a day for each of its farmers: it is added up without reading the entries. */
export const MILK_INDEX = `
  CREATE INDEX IF NOT EXISTS milk_by_day
    ON records (business_id, ${DAY}, ${field('farmerContactId')}, ${field('amountPaise')})
    WHERE kind = 'dairyMilk' AND ${field('voidedAt')} IS NULL;
  CREATE INDEX IF NOT EXISTS milk_waiting
    ON records (business_id, ${field('farmerContactId')}, ${field('amountPaise')})
    WHERE ${IS_WAITING};
`

/** What each farmer is owed for milk that no payment cycle has taken yet. */
export const waitingMilk = (shop: Shop): { contactId: string; paise: number }[] =>
  shop.whole.rows(
    `SELECT ${field('farmerContactId')} AS contactId, sum(${field('amountPaise')}) AS paise
     FROM records WHERE business_id = :business AND ${IS_WAITING}
     GROUP BY ${field('farmerContactId')}`,
  )

/**
 * Both ends of the range count, and a null :contactId takes in all farmers.
 */
const WITH_MILK = `WITH milk AS MATERIALIZED (
  SELECT ${DAY} AS day, ${field('farmerContactId')} AS contactId, ${field('amountPaise')} AS paise
  FROM records
  WHERE business_id = :business AND kind = 'dairyMilk' AND ${field('voidedAt')} IS NULL
    AND ${DAY} BETWEEN :from AND :to
    AND (:contactId IS NULL OR ${field('farmerContactId')} = :contactId))`

/**
 * The two sides cancel out: milk for 5000 paise is +5000 on costOfGoods and -5000 on payables.
 * Subtracting from 0 keeps a zero amount from becoming -0.
 */
const poured = (paise: number): Amount[] =>
  amounts({ account: 'costOfGoods', paise }, { account: 'payables', paise: 0 - paise })

/** Milk is owed to its farmer from the day on which it is poured. */
export const milkSource: Source = {
  type: 'milk',

  // A farmer's morning and evening milk of one day make a single voucher, so its id is made of the
  // day and the contact, not of a record's id.
  vouchers: (shop, asked) => {
    const nameOf = names(shop)
    return shop.whole
      .rows<{ day: string; contactId: string; paise: number }>(
        `${WITH_MILK} SELECT day, contactId, sum(paise) AS paise FROM milk GROUP BY day, contactId`,
        valuesOf(asked),
      )
      .map(({ day, contactId, paise }) => ({
        type: 'milk',
        id: `${day} ${contactId}`,
        number: null,
        day,
        contactId,
        partyName: nameOf(contactId),
        narration: null,
        amountPaise: paise,
        postings: poured(paise).map((amount) => ({ ...amount, day, contactId })),
      }))
  },

  // Counts day and farmer pairs, not entries, to agree with the vouchers above: two pourings by
  // one farmer on one day count as 1.
  sums: (shop, asked, by) =>
    shop.whole
      .rows<{ group: string; count: number; paise: number }>(
        `${WITH_MILK} SELECT ${groupSql(by)}, count(DISTINCT day || contactId) AS count,
           sum(paise) AS paise FROM milk GROUP BY "group"`,
        valuesOf(asked),
      )
      .map(({ group, count, paise }) => ({
        type: 'milk',
        group,
        count,
        debitPaise: paise,
        entries: { costOfGoods: count, payables: count },
        amounts: poured(paise),
      })),
}

/**
 * The map lives as long as the returned function, so a name is remembered within one listing and
 * read afresh for the next.
 */
function names(shop: Shop): (contactId: string) => string | null {
  const known = new Map<string, string | null>()
  return (contactId) => {
    const name = known.get(contactId) ?? contacts(shop).find(contactId)?.displayName ?? null
    known.set(contactId, name)
    return name
  }
}

/**
 * Paying needs an id apart from the cycle's own, which the voucher for the deductions uses.
 * Whatever is added here is cut off again by its length in place.
 */
const PAID = ' paid'

/** How the books name the payment of a cycle. */
export const paidVoucherOf = (cycleId: string): string => `${cycleId}${PAID}`

/** A payment cycle takes feed and other dues off what is owed for the milk, and the rest is paid. */
export const milkCycleSource: Source = {
  type: 'milk',

  // Expects the id of a payment voucher: 'c1 paid' becomes 'c1'. The end is cut off without
  // looking at it.
  place: (shop, id, bankAccountId) =>
    void cycles(shop).change(id.slice(0, -PAID.length), { bankAccountId }),

  vouchers: (shop, asked: Asked) => {
    const nameOf = names(shop)
    return cycles(shop.whole)
      .list(asked.contactId ? { where: { farmerContactId: asked.contactId } } : {})
      .filter(({ status }) => status !== 'CANCELLED')
      .flatMap((cycle) => {
        const { id, number, farmerContactId: contactId, feedPaise, netPaise } = cycle
        // An advance was his debt from the day on which he got it.
        const otherPaise = cycle.otherPaise - (cycle.advancePaise ?? 0)
        // Gives a list of one voucher or none, so that a cycle without a paidOn, or with a day
        // outside the range, simply adds nothing.
        const voucher = (
          key: string,
          day: string | null,
          amountPaise: number,
          posted: Amount[],
        ): Voucher[] =>
          day && isWithin(day, asked) && posted.length > 0
            ? [
                {
                  type: 'milk',
                  id: key,
                  number,
                  day,
                  contactId,
                  partyName: nameOf(contactId),
                  narration: null,
                  amountPaise,
                  postings: posted.map((amount) => ({ ...amount, day, contactId })),
                },
              ]
            : []
        // With feed 3000 and other dues 2000, of which 500 was an advance, payables get +4500,
        // money -3000 and otherIncome -1500, which comes to zero. The 500 is not posted here. Mode
        // OTHER is also the source under which payFeed takes the feed money.
        const takenOff = amounts(
          { account: 'payables', paise: feedPaise + otherPaise },
          // What the feed's bill was paid with is a payment of its own.
          { account: 'money', mode: 'OTHER', paise: 0 - feedPaise },
          { account: 'otherIncome', paise: 0 - otherPaise },
        )
        const paid = amounts(
          { account: 'payables', paise: netPaise },
          {
            account: 'money',
            mode: cycle.source ?? 'CASH',
            paise: 0 - netPaise,
            bankAccountId: cycle.bankAccountId ?? null,
          },
        )
        // Deductions fall on the day the cycle was made and the payment on the day it was paid, so
        // the two can land in different periods.
        return [
          ...voucher(id, cycle.madeOn, feedPaise + otherPaise, takenOff),
          ...voucher(paidVoucherOf(id), cycle.paidOn, netPaise, paid),
        ]
      })
  },
}
