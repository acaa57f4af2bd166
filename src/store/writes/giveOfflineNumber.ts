import { decodeOptions, type OfflineNumber, type SoldBy } from '#/billing/billOptions'
import { placeOfBuyer, taxableTotal } from '#/billing/buyerAddress'
import { sellerFssai } from '#/billing/fssai'
import { indiaDay } from '#/billing/indiaDay'
import { encodeOptions } from '#/billing/optionFields'
import { placeOfSupplyFor } from '#/billing/placeOfSupply'
import { cachedSeller } from '#/billing/seller'
import { registrationOn, schemeThen, sellerOn, type SellerProfile } from '#/billing/sellerProfile'
import { trk } from '#/i18n/tr'
import { signedInShop } from '#/net/session'
import { cachedSellsFood } from '#/trade/cachedSellsFood'
import { eq, like } from '../clauses'
import { customers, database, invoiceLines, invoices } from '../database'
import { cachedOfflineLine } from '../device/offlineLine'
import { offlineDocumentKind } from '../numbers/documentKind'
import { fiscalYearOf } from '../numbers/fiscalYear'
import {
  HIGHEST_NUMBERS_KEY,
  offlineNumberFor,
  readHighest,
  withHighest,
  type OfflineLine,
  type UsedNumber,
} from '../numbers/offlineNumber'
import { offlineTaxInvoiceProblem } from '../numbers/offlineTaxInvoiceProblem'
import type { Customer } from '../records/Customer'
import type { Invoice } from '../records/Invoice'
import { SYNC_SYNCED } from '../schema'
import { billingProblem } from './billingProblem'

const WITH_THE_SERVER = trk('This bill is already with the server, which gives it its number.')

const WAITS_FOR_ITS_DAY = trk(
  'This bill has an earlier date. It gets its number when you are online.',
)

/** Whether somebody has typed the bill on a later day than its own. */
export const isDatedBack = ({ invoiceDate, raw }: Invoice): boolean =>
  indiaDay(invoiceDate) < indiaDay(raw.created_at)

const isNumbered = (bill: Invoice): boolean =>
  bill.offlineNumber !== null || bill.invoiceNumber !== null
const isWithServer = (bill: Invoice): boolean =>
  bill.serverId !== null || bill.syncState === SYNC_SYNCED

interface Facts {
  shop: string | null
  line: OfflineLine | null
  seller: SellerProfile
  customer: Customer | null
  placeOfSupply: string
  day: string
}

async function problemOf(
  bill: Invoice,
  { line, seller, customer, placeOfSupply, day }: Facts,
): Promise<string | null> {
  const refusal = billingProblem()
  if (refusal) return refusal
  const [rows, sellsFood] = await Promise.all([
    invoiceLines.query(eq('invoice_id', bill.id)).fetch(),
    cachedSellsFood(seller.industryType),
  ])
  return offlineTaxInvoiceProblem({
    line,
    seller,
    day,
    hsnCodes: rows.map((row) => (row.isLiquor ? null : row.hsnCode)),
    placeOfSupply,
    buyer: placeOfBuyer(customer),
    totalPaise: taxableTotal(bill.totalPaise, rows, decodeOptions(bill.billOptions)),
    gstPaise: bill.taxPaise + bill.cessPaise,
    fssai: sellerFssai(seller, sellsFood),
  })
}

/** Deleted bills count: a number that was on paper is never given again. */
async function numbersOnBills(): Promise<UsedNumber[]> {
  const numbered = await invoices.query(like('bill_options', '%"offline"%')).fetch()
  return numbered.flatMap(({ offlineNumber }) => offlineNumber ?? [])
}

/** The shop as a bill's paper names it. */
export function soldByOf(now: SellerProfile, day: string = indiaDay()): SoldBy {
  const seller = sellerOn(now, day)
  const { tradeName, legalName, gstin, stateCode, address, gstRegisteredOn = null } = seller
  const registrationType = schemeThen(seller, day)
  return { tradeName, legalName, gstin, stateCode, address, registrationType, gstRegisteredOn }
}

async function take(
  id: string,
  { shop, line, seller, placeOfSupply, day }: Facts,
): Promise<string | null> {
  return database.write(async (block) => {
    const bill = await invoices.find(id)
    if (isNumbered(bill)) return null
    if (isWithServer(bill)) return WITH_THE_SERVER
    if (isDatedBack(bill)) return WAITS_FOR_ITS_DAY
    if (!line) return null
    const highest = readHighest(await block.kv.get(HIGHEST_NUMBERS_KEY))
    const own = highest.filter((number) => number.shop === null || number.shop === shop)
    const year = fiscalYearOf(bill.invoiceDate)
    // Kept with every number that is given. The bills tell it only where that is lost, or nobody can say whose shop it
    // is: a till may have thousands of them, and would read all of them for each sale.
    const isKept =
      shop !== null &&
      own.some(({ series, fiscalYear }) => series === line.series && fiscalYear === year)
    const used = isKept ? own : [...own, ...(await numbersOnBills())]
    const offline: OfflineNumber | string = offlineNumberFor(line, bill.invoiceDate, used)
    if (typeof offline === 'string') return offline
    await block.kv.set(
      HIGHEST_NUMBERS_KEY,
      JSON.stringify(withHighest(highest, { ...offline, shop })),
    )
    bill.update({
      bill_options: encodeOptions({
        ...decodeOptions(bill.billOptions),
        series: line.series,
        offline,
        soldBy: soldByOf(seller, day),
      }),
      // Its customer may move, or get a GSTIN, before the books hear of the bill.
      place_of_supply: placeOfSupply,
      is_estimate: false,
      document_type: offlineDocumentKind(seller, day),
      seller_registration_type: registrationOn(seller, day).registrationType,
      updated_at: Date.now(),
    })
    return null
  })
}

/**
 * Gives the bill this phone's next final number. Null when it has one; else the sentence that says
 * why it stays without. A dry run only asks.
 */
export async function giveOfflineNumber(
  bill: Invoice,
  { dryRun = false }: { dryRun?: boolean } = {},
): Promise<string | null> {
  if (isNumbered(bill)) return null
  if (isWithServer(bill)) return WITH_THE_SERVER
  // With a number on paper it would get into a year that is closed, and only the server knows which are.
  if (isDatedBack(bill)) return WAITS_FOR_ITS_DAY
  const [shop, line, seller, customer] = await Promise.all([
    signedInShop(),
    cachedOfflineLine(),
    cachedSeller(),
    customers.find(bill.customerId).catch(() => null),
  ])
  const placeOfSupply =
    bill.placeOfSupply ||
    placeOfSupplyFor(customer?.gstin, seller.stateCode ?? '', customer?.stateCode)
  const facts = { shop, line, seller, customer, placeOfSupply, day: indiaDay(bill.invoiceDate) }
  const problem = await problemOf(bill, facts)
  return problem !== null || dryRun ? problem : take(bill.id, facts)
}
