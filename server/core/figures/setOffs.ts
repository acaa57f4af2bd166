import type { Shop } from '../../frame/shop'
import { groupOf, isAsked } from '../books/sums'
import type { Asked, GroupBy, Sum } from '../books/voucher'

interface SetOffRow {
  day: string
  contactId: string | null
  paise: number
}

/** The payments that an expense has made, and below zero what went back as it had come: whatever else did was money. */
const SET_OFFS = `
  WITH paid AS (
    SELECT data FROM records
    WHERE business_id = :business AND kind = 'payment'
      AND id IN (SELECT json_extract(data, '$.paymentId') FROM records
                 WHERE business_id = :business AND kind = 'setOff')
      AND json_extract(data, '$.status') <> 'CANCELLED'
  )
  SELECT date(json_extract(data, '$.receivedAt'), '+330 minutes') AS day,
    json_extract(data, '$.contactId') AS contactId, json_extract(data, '$.amountPaise') AS paise
  FROM paid
  UNION ALL
  SELECT date(json_extract(refund.value, '$.createdAt'), '+330 minutes'),
    json_extract(data, '$.contactId'), -json_extract(refund.value, '$.amountPaise')
  FROM paid, json_each(data, '$.refunds') AS refund
  WHERE coalesce(json_extract(refund.value, '$.source'), 'OTHER') = 'OTHER'
    AND json_extract(refund.value, '$.isKept') IS NOT 1
    AND json_extract(refund.value, '$.isEarned') IS NOT 1
`

/**
 * The bonus of a savings scheme, a commission off the khata: the books have an expense and a payment for it
 * (`expenses/setOff.ts`), and no money has moved. This takes it off what came in, and off what went out.
 */
export function lessSetOffs(shop: Shop, asked: Asked, by: GroupBy): Sum[] {
  const less = (type: Sum['type'], of: Omit<SetOffRow, 'paise'>, paise: number): Sum => ({
    type,
    group: groupOf(by, of),
    count: 0,
    debitPaise: 0,
    entries: {},
    amounts: [{ account: 'money', mode: 'OTHER', paise }],
  })
  return shop
    .rows<SetOffRow>(SET_OFFS)
    .filter((one) => isAsked(one, asked))
    .flatMap(({ day, contactId, paise }) => [
      less('payment', { day, contactId }, -paise),
      less('expense', { day, contactId: null }, paise),
    ])
}
