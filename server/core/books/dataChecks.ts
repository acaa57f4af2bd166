import { indiaDay } from '#/billing/indiaDay'
import { HSN_RE } from '#/billing/taxCodes'
import { DATA_CHECKS, type DataCheck } from '#/settings/data/tools/rules/dataChecks'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { needsCode } from '#/trade/rules/needsCode'
import { isJewelItem } from '#/trade/rules/jewels/jewelLine'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { vouchersOf } from './books'
import { imbalanceOn } from './trialBalance'
import { ALL_DAYS } from './voucher'
import { businessOf } from '../business/business'
import { type Product, stockedItems } from '../items/items'
import { paidBills } from '../purchases/answers'
import { slabsOf } from '../rates/rateBook'
import { onHand } from '../stock/stock'
import { canRunOut } from '../stock/stockList'

interface Check {
  box: AccessBox
  /** An error makes a bill or a return wrong; anything else is worth a look. */
  severity: 'error' | 'warning'
  count: (shop: Shop) => number
}

/** Liquor is outside GST, a kitchen sells nothing of its stock, and an article is sold as its sizes. */
const taxedItems = (shop: Shop): Saved<Product>[] => {
  const { industryType } = businessOf(shop)
  return stockedItems(shop).filter((item) => !item.isLiquor && needsCode(industryType, item))
}

/** Cess stands beside the tax of a line; under reverse charge the buyer pays the tax to the state. */
const UNLIKE_TOTAL = `
  SELECT count(*) AS count FROM records
  WHERE business_id = :business AND kind = 'invoice' AND json_extract(data, '$.status') = 'ISSUED'
    AND json_extract(data, '$.totalPaise')
      - coalesce(json_extract(data, '$.roundOffPaise'), 0)
      - coalesce(json_extract(data, '$.tcsPaise'), 0)
      + iif(json_extract(data, '$.reverseCharge'),
          json_extract(data, '$.totalTaxPaise') + json_extract(data, '$.cessPaise'), 0)
      <> (SELECT total(json_extract(value, '$.lineTotalPaise') + json_extract(value, '$.cessPaise'))
          FROM json_each(data, '$.lines'))`

const CHECKS: Readonly<Record<DataCheck, Check>> = {
  billsNotAddingUp: {
    box: 'billing.read',
    severity: 'error',
    count: (shop) => shop.row<{ count: number }>(UNLIKE_TOTAL)?.count ?? 0,
  },
  booksOutOfBalance: {
    box: 'accounting.read',
    severity: 'error',
    count: (shop) =>
      // The sums are at hand; every entry is read only to count those that are wrong.
      imbalanceOn(shop, indiaDay(shop.db.now())) === 0
        ? 0
        : vouchersOf(shop, ALL_DAYS).filter(
            ({ postings }) => postings.reduce((sum, { paise }) => sum + paise, 0) !== 0,
          ).length,
  },
  itemsWithoutHsn: {
    box: 'catalog.read',
    severity: 'error',
    count: (shop) => {
      // Without GST a code need not be there, and one that is typed counts from the day on which GST begins.
      const isNeeded = businessOf(shop).registrationType !== 'unregistered'
      return taxedItems(shop).filter(
        ({ hsnCode }) => (isNeeded || hsnCode) && !HSN_RE.test(hsnCode ?? ''),
      ).length
    },
  },
  suppliersWithoutGstin: {
    box: 'purchases.read',
    severity: 'error',
    count: (shop) =>
      new Set(
        paidBills(shop).flatMap(({ inputGstPaise, vendorGstin, contactId, vendorName }) =>
          inputGstPaise > 0 && !vendorGstin ? (contactId ?? vendorName) : [],
        ),
      ).size,
  },
  itemsWithoutRate: {
    box: 'catalog.read',
    severity: 'warning',
    count: (shop) =>
      businessOf(shop).registrationType === 'unregistered'
        ? 0
        : taxedItems(shop).filter(
            ({ defaultGstRateBps, hsnCode }) => defaultGstRateBps == null && !slabsOf(hsnCode),
          ).length,
  },
  itemsWithoutPrice: {
    box: 'catalog.read',
    severity: 'warning',
    count: (shop) =>
      stockedItems(shop).filter(
        (item) => !item.sellingPricePaise && !item['notForSale'] && !isJewelItem(item.tradeFields),
      ).length,
  },
  barcodesTwice: {
    box: 'catalog.read',
    severity: 'warning',
    count: (shop) => {
      const codes = stockedItems(shop).flatMap(({ barcode }) => barcode || [])
      return codes.length - new Set(codes).size
    },
  },
  stockBelowZero: {
    box: 'inventory.read',
    severity: 'warning',
    count: (shop) => {
      const [stock, runsOut] = [onHand(shop), canRunOut(shop)]
      return stockedItems(shop).filter((item) => (stock.get(item.id) ?? 0) < 0 && runsOut(item))
        .length
    },
  },
}

/** What is amiss in the books, of all that this member may see. */
export const findingsIn = (shop: Shop, can: (box: AccessBox) => boolean) =>
  (Object.keys(DATA_CHECKS) as DataCheck[]).flatMap((check) => {
    const { box, severity, count: countOf } = CHECKS[check]
    const count = can(box) ? countOf(shop) : 0
    return count > 0 ? { check, description: DATA_CHECKS[check], count, severity } : []
  })
