import { addDays } from '#/billing/lawDays'
import { inTurns } from '../../frame/inTurns'
import type { Shop } from '../../frame/shop'
import { stateName } from '#/masters/parties/rules/states'
import { businessOf } from '../business/business'
import { products } from '../items/items'
import { merged } from '../merging/merged'
import { contacts } from '../parties/parties'
import { ACCOUNTS } from './accounts'
import { vouchersOf, vouchersOfTypes } from './books'
import { daysInParts } from './dayBook'
import { cancelledDocuments } from './tallyCancelled'
import { changedJournals } from './tallyJournals'
import { lateDocuments } from './tallyLate'
import { type Ledgers, tallyLedgers } from './tallyLedgers'
import { movedDocuments } from './tallyMoved'
import { openedBefore } from './tallyNames'
import { type Part, partOf, partsOf } from './tallyParts'
import { ALL_DAYS, type Days, FIRST_DAY, type Voucher } from './voucher'

const ENTITIES: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
}

// XML has no such letters at all, and one of them would spoil the whole file.
// oxlint-disable-next-line no-control-regex
const NOT_AS_IT_IS = /[\u0000-\u0008\u000B\u000C\u000E-\u001F\uFFFE\uFFFF&<>"]/g

const escapeXml = (text: string): string =>
  text.replace(NOT_AS_IT_IS, (letter) => ENTITIES[letter] ?? '')

type Field = readonly [name: string, value: string | number | null | undefined]

const tags = (...fields: readonly Field[]): string =>
  fields
    .filter(([, value]) => value !== null && value !== undefined && value !== '')
    .map(([name, value]) => `<${name}>${escapeXml(String(value))}</${name}>`)
    .join('')

/** There a debit is below zero. */
const amount = (paise: number): string => (-paise / 100).toFixed(2)

const envelope = (company: string, report: string, messages: Iterable<string>): string =>
  `<?xml version="1.0" encoding="UTF-8"?>
<ENVELOPE><HEADER><TALLYREQUEST>Import Data</TALLYREQUEST></HEADER><BODY><IMPORTDATA><REQUESTDESC>${tags(
    ['REPORTNAME', report],
  )}<STATICVARIABLES>${tags(['SVCURRENTCOMPANY', company])}</STATICVARIABLES></REQUESTDESC><REQUESTDATA>
${[...messages].map((message) => `<TALLYMESSAGE xmlns:UDF="TallyUDF">${message}</TALLYMESSAGE>`).join('\n')}
</REQUESTDATA></IMPORTDATA></BODY></ENVELOPE>
`

const ledger = (name: string, parent: string, ...more: readonly Field[]): string =>
  `<LEDGER NAME="${escapeXml(name)}" ACTION="Create"><NAME.LIST>${tags(['NAME', name])}</NAME.LIST>${tags(
    ['PARENT', parent],
    ...more,
  )}</LEDGER>`

/** Ledgers, parties with what they owed at the start, units and items: imported before any voucher. */
export function tallyMasters(shop: Shop): string {
  const { own, parties: partyNames, nameOf } = tallyLedgers(shop)
  const openings = new Map<string, number>()
  for (const voucher of vouchersOfTypes(shop, ALL_DAYS, ['opening-balance'])) {
    for (const posting of voucher.postings) {
      const name = nameOf(posting, voucher)
      openings.set(name, (openings.get(name) ?? 0) + posting.paise)
    }
  }
  // Whoever sees a part of the shop would put the sum of that in the place of the whole.
  if (shop.isLimited) openings.delete(ACCOUNTS.equity.name)
  const isOpen = (name: string): boolean => (openings.get(name) ?? 0) !== 0
  const before = openedBefore(shop, [...openings.keys()].filter(isOpen))
  const openingOf = (name: string): Field => [
    'OPENINGBALANCE',
    isOpen(name) || before.has(name) ? amount(openings.get(name) ?? 0) : null,
  ]
  const accounts = own.map(({ name, parent, gstHead, gstin }) =>
    ledger(
      name,
      parent,
      ['TAXTYPE', gstHead && 'GST'],
      ['GSTDUTYHEAD', gstHead],
      ['PARTYGSTIN', gstin],
      openingOf(name),
    ),
  )
  const joined = new Set(
    merged(shop)
      .list()
      .flatMap(({ id, keptId }) => (keptId ? id : [])),
  )
  const parties = contacts(shop)
    .list()
    .map(({ id, type, gstin, stateCode, phone, email }) => {
      const name = partyNames.get(id)!
      return ledger(
        name,
        type === 'VENDOR' ? 'Sundry Creditors' : 'Sundry Debtors',
        ['ISBILLWISEON', 'No'],
        ['PARTYGSTIN', gstin],
        ['GSTREGISTRATIONTYPE', gstin ? 'Regular' : 'Unregistered'],
        ['LEDSTATENAME', stateName(stateCode)],
        ['LEDGERPHONE', phone],
        ['EMAIL', email],
        // What it had there before is the other's now.
        joined.has(id) ? ['OPENINGBALANCE', amount(0)] : openingOf(name),
      )
    })
  const items = products(shop)
    .list()
    .map(({ name, sku, unit, hsnCode, defaultGstRateBps }) => ({
      name: name.trim(),
      sku,
      unit: unit || 'PCS',
      hsnCode,
      rate: defaultGstRateBps,
    }))
  const units = [...new Set(items.map(({ unit }) => unit))].map(
    (unit) =>
      `<UNIT NAME="${escapeXml(unit)}" ACTION="Create">${tags(['NAME', unit], ['ISSIMPLEUNIT', 'Yes'])}</UNIT>`,
  )
  const named = new Map(items.map((item) => [item.name.toLowerCase(), item]))
  const stock = [...named.values()].map(
    ({ name, sku, unit, hsnCode, rate }) =>
      `<STOCKITEM NAME="${escapeXml(name)}" ACTION="Create"><NAME.LIST>${tags(
        ['NAME', name],
        ['NAME', sku],
      )}</NAME.LIST>${tags(
        ['BASEUNITS', unit],
        ['HSNCODE', hsnCode],
        ['GSTRATE', typeof rate === 'number' ? rate / 100 : null],
      )}</STOCKITEM>`,
  )
  return envelope(companyOf(shop), 'All Masters', [...accounts, ...parties, ...units, ...stock])
}

const companyOf = (shop: Shop): string => {
  const { tradeName, legalName } = businessOf(shop)
  return tradeName || legalName
}

/** So many are written at a time. */
const AT_A_TIME = 1500

/**
 * The documents of some days, and what has changed on them in the days before: what was imported already takes the
 * place of itself. A part that counts on another day stands there by itself, as a journal.
 */
export async function tallyVouchers(shop: Shop, days: Days): Promise<string> {
  const ledgers = tallyLedgers(shop)
  const messages: string[] = []
  await inTurns([...daysInParts(shop, days, AT_A_TIME)].toReversed(), (part) => {
    for (const voucher of vouchersOf(shop, part)) {
      // They stand on the parties themselves.
      if (voucher.type !== 'opening-balance') messages.push(...messagesOf(voucher, part, ledgers))
    }
  })
  const { gone, late } = changedJournals(shop, days)
  const before = { from: FIRST_DAY, to: addDays(days.from, -1) ?? days.from }
  const moved = await movedDocuments(shop, days)
  for (const voucher of [...moved, ...(await lateDocuments(shop, days)), ...late]) {
    messages.push(...messagesOf(voucher, before, ledgers))
  }
  const cancelled = (await cancelledDocuments(shop, days)).map((one) => partOf(one, one.day))
  messages.push(...[...cancelled, ...gone].map(cancelledMessage))
  // One that changed itself may follow another, too.
  return envelope(companyOf(shop), 'Vouchers', new Set(messages))
}

const voucherTag = (
  { id, kind, day, number }: Omit<Part, 'postings'>,
  fields: readonly Field[],
  entries = '',
): string =>
  `<VOUCHER REMOTEID="${escapeXml(id)}" VCHTYPE="${kind}" ACTION="Create">${tags(
    ['DATE', day.replace(/-/g, '')],
    ['VOUCHERTYPENAME', kind],
    ['VOUCHERNUMBER', number],
    ...fields,
  )}${entries}</VOUCHER>`

/** Under the name that it had it takes the place of what was imported. */
const cancelledMessage = (part: Omit<Part, 'postings'>): string =>
  voucherTag(part, [['ISCANCELLED', 'Yes']])

/** What a document posts on some days, each day by itself. */
function messagesOf(voucher: Voucher, days: Days, ledgers: Ledgers): string[] {
  return partsOf(voucher, days).flatMap((part) => {
    const sums = new Map<string, number>()
    for (const posting of part.postings) {
      const name = ledgers.nameOf(posting, voucher)
      sums.set(name, (sums.get(name) ?? 0) + posting.paise)
    }
    const entries = [...sums].filter(([, paise]) => paise !== 0)
    if (entries.length === 0) return []
    const party =
      (voucher.contactId && ledgers.parties.get(voucher.contactId)) || ledgers.supplierOf(voucher)
    // Who has no ledger there is told in words, such as the landlord who was paid.
    const words = [party ? null : voucher.partyName, voucher.narration]
    const posted = entries.map(
      ([name, paise]) =>
        `<ALLLEDGERENTRIES.LIST>${tags(
          ['LEDGERNAME', name],
          ['ISDEEMEDPOSITIVE', paise > 0 ? 'Yes' : 'No'],
          ['AMOUNT', amount(paise)],
        )}</ALLLEDGERENTRIES.LIST>`,
    )
    const fields: Field[] = [
      ['PARTYLEDGERNAME', party],
      ['NARRATION', words.filter(Boolean).join(' · ')],
    ]
    return voucherTag(part, fields, posted.join(''))
  })
}
