import type { Shop } from '#server/frame/shop'
import type { Days } from '../../books/voucher'

/** How many customers the shop wrote down for the first time in some days. */
export const newCustomers = (shop: Shop, days: Days): number =>
  shop.row<{ count: number }>(
    `SELECT count(*) AS count FROM records WHERE business_id = :business AND kind = 'contact'
       AND date(created_at, '+330 minutes') BETWEEN :from AND :to
       AND json_extract(data, '$.type') IS NOT 'VENDOR'
       AND json_extract(data, '$.isActive') IS NOT 0`,
    { from: days.from, to: days.to },
  )?.count ?? 0
