/*
 * Turns a prepared action into a short English text to be spoken after the answer. speakLines
 * picks the branch by action: most of them build a head with label and value pairs and let told
 * join them, while sales, purchases and quotations go through sold, one sentence per item. Missing
 * values may be passed in freely, since told and sold leave them out.
 */
import { BUSINESS_KEYS } from '#/assistant/rules/guideCan'
import type {
  ContactFields,
  DocType,
  ItemFields,
  PreparedAction,
} from '#/assistant/rules/preparedAction'
import { money } from '#/assistant/rules/rupees'
import { taskFields, TRADE_TASKS, TRADE_VALUE_WORDS } from '#/assistant/rules/tradeTasks'

/** What is spoken is put together in English, as the answer itself is in the person's language. */
type Pair = readonly [label: string, value: string | number | null | undefined]

/**
 * Null, undefined and empty values drop their label too, but 0 is spoken. A head "Rice" with unit
 * "kg" and no cost gives "Rice. unit kg."
 */
const told = (head: string | null | undefined, pairs: readonly Pair[]): string => {
  const parts = pairs.flatMap(([label, value]) =>
    value === null || value === undefined || value === '' ? [] : [`${label} ${value}`],
  )
  return `${[head, ...parts].filter(Boolean).join('. ')}.`
}

const partyPairs = (contact: ContactFields): Pair[] => [
  ['phone', contact.phone],
  ['city', contact.city],
  ['state', contact.state],
  ['credit limit', money(contact.creditLimitPaise)],
  ['credit days', contact.creditDays],
]

const itemPairs = (item: ItemFields): Pair[] => [
  ['price', money(item.sellingPricePaise)],
  ['unit', item.unit],
  ['cost', money(item.purchasePricePaise)],
  ['MRP', money(item.mrpPaise)],
]

const DOCUMENTS: Readonly<Record<DocType, string>> = {
  invoice: 'Bill',
  estimate: 'Quotation',
  credit_note: 'Credit note',
  purchase_bill: 'Purchase bill',
  sales_order: 'Sale order',
  payment: 'Payment',
}

/**
 * Spoken labels for some of the business keys; a key that is not listed here is spoken as it is.
 */
const SHOP: Readonly<Partial<Record<string, string>>> = {
  tradeName: 'name',
  pincode: 'PIN code',
  gstin: 'GST number',
}

interface Line {
  quantity: string
  name: string
  pricePaise?: number | null | undefined
}

/**
 * A full stop after each item lets speechChunks split between items. An empty list gives an empty
 * string.
 */
const sold = (lines: readonly Line[]): string =>
  lines
    .map(({ quantity, name, pricePaise }) =>
      [quantity, name, money(pricePaise)].filter(Boolean).join(' '),
    )
    .map((line) => `${line}.`)
    .join(' ')

/**
 * The quantity takes the place of the label, so told reads a line as "2 Rice".
 */
const goods = (
  lines: readonly { quantity: string; spokenName: string; match?: { name: string } | null }[],
): Pair[] => lines.map(({ quantity, spokenName, match }) => [quantity, match?.name ?? spokenName])

/** What a card holds, for whoever listens instead of reading; empty for what its answer says already. */
export function speakLines(p: PreparedAction): string {
  switch (p.action) {
    case 'customer':
    case 'supplier':
      return told(p.contact.name, partyPairs(p.contact))
    case 'item':
      return told(p.item.name, itemPairs(p.item))
    case 'edit_party':
      // The head is the party as it was found or spoken; the "name" pair is the new name, heard
      // only if it changes.
      return told(p.target?.name ?? p.spokenTarget, [
        ['name', p.changes.name],
        ...partyPairs(p.changes),
      ])
    case 'edit_item':
      return told(p.target?.name ?? p.spokenTarget, [
        ['name', p.changes.name],
        ...itemPairs(p.changes),
      ])
    case 'edit_doc':
    case 'cancel_doc':
      return told(`${DOCUMENTS[p.docType]} ${p.target?.number ?? p.spokenNumber ?? ''}`.trim(), [
        ['party', p.target?.partyName ?? p.spokenParty],
        ['total', money(p.target?.totalPaise)],
        ...(p.action === 'cancel_doc' ? [['reason', p.reason] as const] : []),
      ])
    case 'credit_note':
      return told(p.party?.name ?? p.spokenParty, goods(p.lines))
    case 'stock':
      // The direction serves as the label. Without a quantity the value is empty, so told leaves
      // the direction out as well.
      return told(p.item?.name ?? p.spokenItem, [
        [p.direction, p.quantity && [p.quantity, p.item?.unit].filter(Boolean).join(' ')],
        ['reason', p.reason],
      ])
    case 'pay_supplier':
      return told(p.party?.name ?? p.spokenParty, [['amount', money(p.amountPaise)]])
    case 'delete_record':
      // The || turns a count of 0 into null, because told would otherwise say "used in bills 0".
      return told(p.target?.name ?? p.spokenTarget, [
        ['delete', p.recordType === 'item' ? 'item' : 'party'],
        ['used in bills', p.inUse?.bills || null],
      ])
    case 'edit_business':
      return told(
        'Shop',
        BUSINESS_KEYS.map((key) => [SHOP[key] ?? key, p.changes[key]]),
      )
    case 'edit_numbering':
      return told(p.docType, [
        ['prefix', p.changes.prefix],
        ['next number', p.changes.next],
      ])
    case 'staff': {
      // Any op besides invite and remove is spoken as a change of access.
      const deed = p.op === 'invite' ? 'Add' : p.op === 'remove' ? 'Remove' : 'Change access of'
      return told(`${deed} ${p.target?.name ?? p.invite?.name ?? ''}`.trim(), [
        ['email', p.invite?.email],
        ['role', p.preset],
      ])
    }
    case 'trade_task': {
      const values: Readonly<Record<string, string | number | null | undefined>> = p.values
      const whom = p.party?.name ?? p.spokenParty ?? p.target?.label ?? ''
      return told(`${TRADE_TASKS[p.task].title} ${whom}`.trim(), [
        ...taskFields(p.task).map(({ key, label, isMoney }): Pair => {
          const value = values[key]
          const text = isMoney && typeof value === 'number' ? money(value) : value
          // Looked up by the raw value, not by the money text; words found in the table win over
          // the text.
          return [label.toLowerCase(), TRADE_VALUE_WORDS[value ?? ''] ?? text]
        }),
        ...goods(p.lines ?? []),
      ])
    }
    case 'sale':
      // Prices belong to the draft lines by position. A price given there wins, even 0; only null
      // or undefined falls back to the item's selling price.
      return sold(
        p.draft.lines.map(({ quantity, match, spokenItemName }, at) => ({
          quantity,
          name: match?.name ?? spokenItemName,
          pricePaise: p.prices[at] ?? match?.sellingPricePaise,
        })),
      )
    case 'purchase':
    case 'quotation':
      // Without a stated price, a purchase falls back to the item's purchase price and a quotation
      // to its selling price.
      return sold(
        p.lines.map(({ quantity, match, spokenName, pricePaise }) => ({
          quantity,
          name: match?.name ?? spokenName,
          pricePaise:
            pricePaise ??
            (p.action === 'purchase' ? match?.purchasePricePaise : match?.sellingPricePaise),
        })),
      )
    default:
      // The empty string is filtered out in readAloud, so only the answer itself is spoken.
      return ''
  }
}
