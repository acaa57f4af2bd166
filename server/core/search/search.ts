/*
 * Searches a shop's records for typed words and groups the hits by scope. SCOPES says which kinds
 * of record belong to a scope, who may look there, and which pieces of SQL give a hit its title,
 * subtitle, amount and path. searchShop splits the query into words, keeps the scopes that the
 * member may see, and has hitsOf run one statement for each of their kinds. The pieces of SQL are
 * built into the statement as they stand, whereas the typed words are only ever bound as
 * parameters.
 */
import type { SearchGroup, SearchHit } from '#/settings/account/search/client'
import type { SearchScope } from '#/settings/account/search/rules/searchRules'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Shop } from '../../frame/shop'
import { soughtText } from '../../frame/soughtText'

/**
 * How one kind of record is searched and shown. Apart from the kind itself, which is bound as a
 * parameter, the strings here become part of the statement, so they must be fixed in the code and
 * never come from a request.
 */
interface Kind {
  kind: string
  /** What it is found by, as SQL: the first is its title. */
  texts: readonly [title: string, ...others: string[]]
  /**
   * Without one, the statement selects NULL in its place; the same goes for the amount.
   */
  subtitle?: string
  amount?: string
  /** Of the screen that holds it, as SQL. */
  path: string
  /** A further condition. */
  only?: string
}

interface Scope {
  scope: SearchScope
  /** Any one of them lets a member look, as on the screen that holds the records. */
  boxes: readonly AccessBox[]
  /**
   * Hits keep this order, so products come before services whatever their titles are.
   */
  kinds: readonly Kind[]
}

/**
 * The column is not qualified: inside a subquery that has a data column of its own, it would mean
 * that one. This is why PARTY spells out records.data.
 */
const own = (field: string): string => `json_extract(data, '$.${field}')`
const BUYER = own('buyerSnapshot.displayName')
const TOTAL = own('totalPaise')
/** The name under which the party is known now. */
const PARTY = `(SELECT json_extract(party.data, '$.displayName') FROM records AS party
  WHERE party.business_id = :business AND party.kind = 'contact' AND party.id = json_extract(records.data, '$.contactId'))`
/** As it is typed without the blanks that it was written with. */
const DIGITS = `replace(replace(${own('phone')}, ' ', ''), '-', '')`
/**
 * A false in JSON is extracted as 0, and a field that is absent as NULL. IS NOT keeps the records
 * that lack the field, where <> would drop them.
 */
const LIVE = `${own('isActive')} IS NOT 0`

/**
 * A path is an expression, since some depend on the record, so a fixed screen has to be quoted as
 * an SQL string. Nothing is escaped: the name must not hold a quote.
 */
const screenNamed = (screen: string): string => `'${screen}'`

/** A draft has no number yet, and goes by its customer. */
const document = (kind: string, number: string, screen: string): Kind => ({
  kind,
  texts: [`coalesce(${own(number)}, ${BUYER})`, BUYER],
  subtitle: BUYER,
  amount: TOTAL,
  path: screenNamed(screen),
})

/**
 * Groups and denied scopes are both given in this order. A title that may be missing falls back on
 * something else, at last on '—' for bills and expenses, because hitsOf leaves out records whose
 * title is NULL.
 */
const SCOPES: readonly Scope[] = [
  {
    scope: 'invoices',
    boxes: ['billing.read'],
    kinds: [
      {
        ...document('invoice', 'invoiceNumber', 'invoices'),
        // No phone ever gets one that the server has made.
        path: `iif(${own('status')} = 'DRAFT', 'drafts', 'invoices')`,
      },
    ],
  },
  {
    scope: 'parties',
    boxes: ['contacts.read'],
    kinds: [
      {
        kind: 'contact',
        only: LIVE,
        subtitle: own('phone'),
        path: `iif(${own('type')} = 'VENDOR', 'suppliers', 'customers')`,
        texts: [own('displayName'), own('phone'), DIGITS, own('gstin'), own('email')],
      },
    ],
  },
  {
    scope: 'items',
    boxes: ['catalog.read'],
    kinds: [
      {
        kind: 'product',
        path: screenNamed('items'),
        only: LIVE,
        subtitle: own('sku'),
        texts: [own('name'), own('sku'), own('barcode'), own('aliases'), own('hsnCode')],
        amount: own('sellingPricePaise'),
      },
      {
        kind: 'serviceItem',
        path: screenNamed('services'),
        only: LIVE,
        subtitle: own('sacCode'),
        texts: [own('name'), own('sacCode')],
        amount: own('sellingPricePaise'),
      },
    ],
  },
  {
    scope: 'payments',
    boxes: ['payments.read'],
    kinds: [
      {
        kind: 'payment',
        path: screenNamed('payments'),
        subtitle: own('reference'),
        texts: [`coalesce(${PARTY}, ${own('payerName')}, ${own('source')})`, own('reference')],
        amount: own('amountPaise'),
      },
    ],
  },
  {
    scope: 'quotations',
    boxes: ['billing.read'],
    kinds: [document('estimate', 'estimateNumber', 'estimates')],
  },
  {
    scope: 'sale_orders',
    boxes: ['billing.read'],
    kinds: [
      {
        kind: 'salesOrder',
        path: screenNamed('orders'),
        subtitle: own('customerName'),
        amount: TOTAL,
        texts: [own('orderNumber'), own('customerName'), own('itemName')],
      },
    ],
  },
  {
    scope: 'challans',
    boxes: ['billing.read', 'inventory.read'],
    kinds: [document('deliveryChallan', 'challanNumber', 'challans')],
  },
  {
    scope: 'credit_notes',
    boxes: ['billing.read'],
    kinds: [document('creditNote', 'creditNoteNumber', 'credit-notes')],
  },
  {
    scope: 'purchase_bills',
    boxes: ['purchases.read'],
    kinds: [
      {
        kind: 'purchaseBill',
        path: screenNamed('purchases'),
        subtitle: own('vendorName'),
        amount: TOTAL,
        texts: [`coalesce(${own('billNumber')}, '—')`, own('vendorName')],
      },
    ],
  },
  {
    scope: 'purchase_orders',
    boxes: ['purchases.read'],
    kinds: [
      {
        kind: 'purchaseOrder',
        path: screenNamed('purchase-orders'),
        subtitle: own('vendorName'),
        texts: [own('orderNumber'), own('vendorName')],
      },
    ],
  },
  {
    scope: 'expenses',
    boxes: ['finance.read'],
    kinds: [
      {
        kind: 'expense',
        path: screenNamed('expenses'),
        subtitle: own('partyName'),
        amount: TOTAL,
        texts: [`coalesce(${own('category')}, ${own('partyName')}, '—')`, own('partyName')],
      },
    ],
  },
  {
    scope: 'projects',
    boxes: ['billing.read'],
    kinds: [
      {
        kind: 'contractProject',
        path: screenNamed('projects'),
        subtitle: own('code'),
        amount: own('contractValuePaise'),
        texts: [own('name'), own('code'), PARTY, own('siteAddress'), own('workOrderNo')],
      },
    ],
  },
]

/**
 * The path is only needed to build jumpTo, and does not go out with the hit.
 */
type Row = Omit<SearchHit, 'kind' | 'jumpTo'> & { path: string }

/** Every word is somewhere in the record; what begins with them comes first, then what changed last. */
function hitsOf(shop: Shop, kind: Kind, words: readonly string[], limit: number): SearchHit[] {
  const [title] = kind.texts
  // In SQL, joining with NULL gives NULL, so without coalesce a contact that has no email could
  // not be found by its name either. For a service this makes coalesce(name, '') || ' ' ||
  // coalesce(sacCode, ''), with the extracts in place of the names.
  const text = kind.texts.map((one) => `coalesce(${one}, '')`).join(" || ' ' || ")
  // The inner SELECT names the expressions so that the outer one can filter and sort by them. Two
  // words give two conditions, on :word0 and :word1, and both must hold. The comparison with 1 is
  // itself 1 for a title that begins with the first word, hence DESC. At least one word is needed,
  // or AND would stand right before ORDER BY. The business is not among the parameters here, so
  // shop.rows has to supply it.
  const rows = shop.rows<Row>(
    `SELECT id, path, title, subtitle, amountPaise FROM (
       SELECT id, updated_at, ${kind.path} AS path, ${title} AS title, ${soughtText(text)} AS text,
         ${kind.subtitle ?? 'NULL'} AS subtitle, ${kind.amount ?? 'NULL'} AS amountPaise
       FROM records WHERE business_id = :business AND kind = :kind ${kind.only ? `AND ${kind.only}` : ''}
     )
     WHERE title IS NOT NULL AND ${words.map((_, at) => `instr(text, search_text(:word${at})) > 0`).join(' AND ')}
     ORDER BY instr(${soughtText('title')}, search_text(:word0)) = 1 DESC, updated_at DESC LIMIT :limit`,
    {
      kind: kind.kind,
      limit,
      ...Object.fromEntries(words.map((word, at) => [`word${at}`, word])),
    },
  )
  // A draft invoice is titled by its customer, who is its subtitle too; the name is then shown
  // once. Its jumpTo is /drafts/ and the id.
  return rows.map(({ path, ...row }) => ({
    ...row,
    subtitle: row.subtitle === row.title ? null : row.subtitle,
    kind: kind.kind === 'serviceItem' ? 'service_item' : kind.kind,
    jumpTo: `/${path}/${row.id}`,
  }))
}

/** Looks through all records that the member may see, and says where they may not. */
export function searchShop(
  shop: Shop,
  query: string,
  limit: number,
  can: (box: AccessBox) => boolean,
): { groups: SearchGroup[]; deniedScopes: SearchScope[] } {
  const words = query.toLowerCase().split(/\s+/).filter(Boolean)
  // One box is enough: challans open to a member with either billing.read or inventory.read.
  const isAllowed = ({ boxes }: Scope) => boxes.some(can)
  // Both lists use the same test, so a scope is in exactly one of them. An allowed scope without
  // hits still has its group, with an empty list.
  return {
    groups: SCOPES.filter(isAllowed).map(({ scope, kinds }) => {
      // One more than wanted is fetched of each kind, to learn whether there are more. With a
      // limit of 5, items may bring 6 products and 6 services; the first 5 are kept, and truncated
      // is true. Exactly 5 hits in all leave it false.
      const hits = kinds.flatMap((kind) => hitsOf(shop, kind, words, limit + 1))
      return { scope, hits: hits.slice(0, limit), truncated: hits.length > limit }
    }),
    deniedScopes: SCOPES.filter((scope) => !isAllowed(scope)).map(({ scope }) => scope),
  }
}
