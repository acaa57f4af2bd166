/*
 * Builds a jeweller's reports: metal sold, bought and taken in old, making charges, the HUID
 * register, pure metal held, and what karigars lost. Weights are whole milligrams throughout, even
 * in columns called grams, and leave that form only in inQuantities. Sales come from piecesSold,
 * where returned goods are below zero, so the groups net them off by themselves. Old ornaments are
 * read from fields on the bill, through oldMetal, and serve both their own register and the
 * purchases.
 */
import { indiaDay } from '#/billing/indiaDay'
import { gramsToMg } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import { TRADE_WORDS } from '#/books/reports/rules/tradeColumns'
import { isByGram } from '#/trade/rules/jewels/jewelLine'
import { oldItemValuePaise } from '#/sell/issued/detail/rules/oldItem'
import type { Shop } from '#server/frame/shop'
import { type Days, isWithin } from '../../books/voucher'
import { products } from '../../items/items'
import { huidRows } from '../../jewellery/huids'
import { accountOf } from '../../jewellery/karigarJobs'
import { karigarNameOf, workedJobs } from '../../jewellery/karigarLedger'
import { offShelfFineMg } from '../../jewellery/karigarStock'
import { stockByMetal } from '../../jewellery/stockByMetal'
import { openPurchases } from '../../purchases/bills'
import { sentItem, standingItems, summaryOf } from '../../registers/oldItems'
import { signedMillis } from '../../stock/stock'
import {
  billsHaving,
  buyerOf,
  EVER_SOLD,
  fieldOf,
  fieldsOf,
  piecesSold,
  type TradeBill,
} from './billFacts'
import { Groups, inQuantities, percent, type Report, type Row, table } from './table'

/**
 * Going through the entries finds only the own keys of TRADE_WORDS; a code that is not among them
 * is shown as it stands.
 */
const metalNamed = (code: string): string =>
  Object.entries(TRADE_WORDS).find(([known]) => known === code)?.[1] ?? code

const metalOf = (piece: object): Row => ({
  metal: metalNamed(fieldOf(piece, 'metal')),
  purity: fieldOf(piece, 'purity'),
})

/** The metal in so many pieces, in thousandths of a gram. What goes by the gram is counted in grams. */
const gramsOf = (piece: { unit?: string | null | undefined }, millis: number): number =>
  isByGram(fieldsOf(piece), piece.unit)
    ? millis
    : timesOver(gramsToMg(fieldOf(piece, 'netWt')) ?? 0, millis, 1000)

const byMetal = (groups: Groups) =>
  table({ columns: ['metal', 'purity', 'grams'], rows: inQuantities(groups.rows('grams')) })

export const jewSoldByMetal: Report = (shop, { days }) => {
  const groups = new Groups('metal', 'purity')
  for (const { line, millis } of piecesSold(shop, days)) {
    // For goods counted in pieces, a net weight of 2.5 g and 3 pieces give 2500 × 3000 / 1000 =
    // 7500, which is 7.5 g. Goods billed by the gram have 7500 as their millis already.
    const grams = gramsOf(line, millis)
    // Lines without a weight, and credits that bring no piece back, would otherwise open groups of
    // nothing.
    if (grams !== 0) groups.add({ ...metalOf(line), grams })
  }
  return byMetal(groups)
}

/**
 * A missing or empty field counts as zero; one that is filled has to hold a number.
 */
const paiseIn = (piece: object, key: string): number => Number(fieldOf(piece, key) || 0)

export const jewMakingIncome: Report = (shop, { days }) => {
  const groups = new Groups('metal')
  for (const { line, millis } of piecesSold(shop, days)) {
    // The charge and its discount are for one unit of the line: 50000 less 5000 paise on 2 pieces
    // gives 45000 × 2000 / 1000 = 90000. A piece that came back takes its 45000 off again.
    const making = paiseIn(line, 'makingPaise') - paiseIn(line, 'makingDiscPaise')
    const makingPaise = timesOver(making, millis, 1000)
    if (makingPaise !== 0) groups.add({ metal: metalOf(line).metal, makingPaise })
  }
  return table({
    columns: ['metal', 'makingPaise'],
    rows: groups.rows('makingPaise'),
    sums: ['makingPaise'],
  })
}

interface OldMetal {
  bill: TradeBill
  metal: string
  purity: string
  /**
   * In milligrams, as gramsToMg gives them.
   */
  grams: number
}

/**
 * Without statuses the default of billsHaving applies, which is issued bills alone. The register
 * of old gold passes EVER_SOLD and so also lists bills from a backup, while the metal bought
 * leaves them out.
 */
const oldMetal = (shop: Shop, days: Days, statuses?: readonly string[]): OldMetal[] =>
  billsHaving(shop, 'oldWt', [], statuses)
    .filter(({ invoiceDate }) => isWithin(indiaDay(invoiceDate), days))
    .map((bill) => ({
      bill,
      metal: metalNamed(fieldOf(bill, 'oldMetal')),
      purity: fieldOf(bill, 'oldPurity'),
      grams: gramsToMg(fieldOf(bill, 'oldWt')) ?? 0,
    }))

export const jewOldGold: Report = (shop, { days }) =>
  table({
    columns: ['customer', 'day', 'number', 'metal', 'purity', 'grams', 'amountPaise', 'idProof'],
    rows: inQuantities(
      oldMetal(shop, days, EVER_SOLD).map(({ bill, ...metal }) => ({
        ...buyerOf(bill),
        ...metal,
        idProof: fieldOf(bill, 'buyerIdProof'),
        day: indiaDay(bill.invoiceDate),
        number: bill.invoiceNumber,
        amountPaise: oldItemValuePaise(fieldsOf(bill)),
      })),
    ),
    sums: ['amountPaise'],
  })

/**
 * Empty texts are dropped so that they cannot overwrite the item's own fields when spread over
 * them: a netWt of '' on the bill leaves the item's 4, while '4.2' replaces it.
 */
const given = (fields: Readonly<Record<string, unknown>> | null | undefined) =>
  Object.fromEntries(Object.entries(fields ?? {}).filter(([, value]) => value !== ''))

/** From suppliers, and from customers who brought their old ornaments. */
export const jewBoughtByMetal: Report = (shop, { days }) => {
  const groups = new Groups('metal', 'purity', 'kind')
  for (const { billDate, lines } of openPurchases(shop)) {
    if (!isWithin(billDate, days)) continue
    for (const { productId, quantity, tradeFields } of lines) {
      // A line without a known item is still weighed, by the fields on the bill alone.
      const item = productId ? products(shop).find(productId) : null
      // What this one weighed, where the bill says so.
      const bought = {
        unit: item?.unit,
        tradeFields: { ...item?.tradeFields, ...given(tradeFields) },
      }
      const grams = gramsOf(bought, signedMillis(quantity) ?? 0)
      if (grams !== 0) groups.add({ ...metalOf(bought), kind: TRADE_WORDS.supplier, grams })
    }
  }
  // These weights are milligrams already, so they join the suppliers' metal without gramsOf.
  for (const { metal, purity, grams } of oldMetal(shop, days)) {
    groups.add({ metal, purity, kind: TRADE_WORDS.oldGold, grams })
  }
  return table({
    columns: ['metal', 'purity', 'kind', 'grams'],
    rows: inQuantities(groups.rows('grams')),
  })
}

/** The register of the hallmarking desk: every HUID once. */
export const jewHuid: Report = (shop) =>
  table({
    columns: ['huid', 'item', 'tagNo', 'metal', 'purity', 'grams', 'status'],
    rows: inQuantities(
      huidRows(shop).map(({ huid, description, tagNo, metal, purity, netGrams, status }) => ({
        item: description,
        huid,
        tagNo: tagNo ?? '',
        metal: metalNamed(metal),
        purity,
        status: status === 'SOLD' ? TRADE_WORDS.sold : TRADE_WORDS.inStock,
        grams: gramsToMg(netGrams) ?? 0,
      })),
    ),
  })

/** All pure metal that is the shop's now. Some of what a karigar has is in its stock still, and counts there. */
export const jewFineMetal: Report = (shop) => {
  const groups = new Groups('metal')
  // Each source passes only the figures it knows; the rest are zero, and the group adds them up by
  // metal. The sum takes fineOff, not fineWith, or metal still in stock would count twice: 100 in
  // stock, 20 old and 30 with karigars, 10 of it off the shelf, make 130.
  const add = (code: string, { fineStock = 0, fineOld = 0, fineWith = 0, fineOff = 0 }) =>
    groups.add({
      metal: metalNamed(code),
      fineStock,
      fineOld,
      fineAll: fineStock + fineOld + fineOff,
      fineWith,
    })
  for (const { metal, fineGrams } of stockByMetal(shop, true).items) {
    add(metal, { fineStock: gramsToMg(fineGrams) ?? 0 })
  }
  for (const { kind, heldFineWeightMg } of summaryOf(standingItems(shop).map(sentItem))) {
    // The kind serves as the metal code here, so ITEM is left out rather than shown as a metal.
    if (kind !== 'ITEM') add(kind, { fineOld: heldFineWeightMg })
  }
  for (const job of workedJobs(shop)) {
    add(job.metal, { fineWith: accountOf(job).withFineMg, fineOff: offShelfFineMg(job) })
  }
  // A metal stays in the list when only karigars have some of it, even if the shop's own sum is
  // zero.
  return table({
    columns: ['metal', 'fineStock', 'fineOld', 'fineAll', 'fineWith'],
    rows: inQuantities(
      groups.rows('fineAll').filter(({ fineAll, fineWith }) => fineAll !== 0 || fineWith !== 0),
    ),
  })
}

/** Of the jobs that were closed in these days: a loss is known then. */
export const jewKarigarLoss: Report = (shop, { days }) => {
  const groups = new Groups('karigar', 'metal')
  for (const job of workedJobs(shop)) {
    // A job still open has no closing day and is passed over, whatever its account says so far.
    if (!job.closedOn || !isWithin(job.closedOn, days)) continue
    const { issuedFineMg, lostFineMg, overFineMg } = accountOf(job)
    groups.add({
      karigar: karigarNameOf(shop, job.contactId),
      metal: metalNamed(job.metal),
      fineGiven: issuedFineMg,
      fineLost: lostFineMg,
      fineOver: overFineMg,
    })
  }
  // The share is that of the whole group: 1 g lost of 100 and 3 g of another 100 make 4 of 200.
  // What a karigar gave over stays in its own column and does not lower the loss.
  const rows = groups
    .rows('fineLost')
    .map((row) => ({ ...row, lostShare: percent(row.fineLost, row.fineGiven) }))
  return table({
    columns: ['karigar', 'metal', 'fineGiven', 'fineLost', 'lostShare', 'fineOver'],
    rows: inQuantities(rows),
  })
}
