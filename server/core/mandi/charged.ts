/*
 * Reads charges back out of issued invoices, credit notes and sales debit notes with one query
 * over the whole shop. The query keeps lines whose source name is one of the charge words and sums
 * them without GST by name and day. Each name is then turned back into its charge head.
 */
import type { Shop } from '../../frame/shop'
import type { Days } from '../books/voucher'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import type { ChargeHead } from '#/desks/mandi/types/settings'
import { CHARGE_HEADS } from './charges'

interface Charged {
  head: ChargeHead
  day: string
  /**
   * In paise, with credit notes counted as minus: ₹500 billed and ₹700 taken back on one day give
   * -20000.
   */
  paise: number
}

/**
 * Stored names are matched to the present words, so a line stored under a different word drops out
 * of the sums.
 */
const isHead = (name: string) => (head: ChargeHead) => CHARGE_WORDS[head] === name

/**
 * What buyers were charged besides the produce, before GST, by day. It is read from the bills themselves,
 * with what notes added or took back: a sum kept beside them would go its own way.
 */
export const chargedToBuyers = (shop: Shop, days: Days): Charged[] =>
  shop.whole
    .rows<{ name: string; day: string; paise: number }>(
      `WITH document AS (
         SELECT kind, data, iif(kind = 'creditNote', -1, 1) AS sign,
           date(json_extract(data, iif(kind = 'invoice', '$.invoiceDate', '$.noteDate')),
             '+330 minutes') AS day
         FROM records
         WHERE business_id = :business AND kind IN ('invoice', 'creditNote', 'salesDebitNote')
           AND json_extract(data, '$.status') = 'ISSUED'
           -- Interest stands on a line of the bill for its tax alone.
           AND json_extract(data, '$.interestUpTo') IS NULL)
       SELECT json_extract(line.value, '$.sourceName') AS name, day,
         sum(sign * (json_extract(line.value, '$.lineTotalPaise')
           - json_extract(line.value, '$.cgstPaise') - json_extract(line.value, '$.sgstPaise')
           - json_extract(line.value, '$.utgstPaise') - json_extract(line.value, '$.igstPaise')))
           AS paise
       FROM document, json_each(data, '$.lines') AS line
       WHERE day BETWEEN :from AND :to
         AND (json_extract(line.value, '$.isCharge') = 1 OR kind = 'salesDebitNote')
         AND name IN (SELECT value FROM json_each(:names))
       GROUP BY name, day ORDER BY day`,
      { from: days.from, to: days.to, names: JSON.stringify(Object.values(CHARGE_WORDS)) },
    )
    .flatMap(({ name, ...rest }) => {
      // The way back from word to head; a name that fits no head yields no row.
      const head = CHARGE_HEADS.find(isHead(name))
      return head ? { head, ...rest } : []
    })
