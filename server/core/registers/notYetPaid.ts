import { type RecordRow, saved } from '../../frame/records'
import { tellTerms } from '../figures/terms'
import { exchangedOn } from './exchanged'
import type { OldItem } from './oldItems'

/**
 * What was handed in against a bill is still to be written down as its payment. Nobody asks the customer for that
 * part in money, and no advance or store credit pays it: else the shop would have the old gold for nothing.
 */
tellTerms((shop, bills) => {
  const rows = shop.rows<RecordRow>(
    `SELECT * FROM records WHERE business_id = :business AND kind = 'oldItem'
       AND id IN (SELECT 'old-' || value FROM json_each(:ids)) AND json_extract(data, '$.status') <> 'VOID'`,
    { ids: JSON.stringify(bills.map(({ id }) => id)) },
  )
  if (rows.length === 0) return new Map()
  const exchangedFor = exchangedOn(shop)
  return new Map(
    rows.map((row) => {
      const { invoiceId, valuePaise, excessPaise } = saved<OldItem>(row)
      const paidPaise = exchangedFor(invoiceId).reduce((sum, { paise }) => sum + paise, 0)
      return [invoiceId ?? '', { othersPaise: Math.max(0, valuePaise - excessPaise - paidPaise) }]
    }),
  )
})
