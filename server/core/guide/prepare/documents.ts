/*
 * Prepares changes to documents, their cancelling, and the return of goods as a credit note. Each
 * piece of work has the same path: read turns the words into loose fields, opened takes those of
 * the card that is already open, and build looks up the document and proposes, with whatever is
 * still needed. Changing and cancelling share one maker and differ in the right they ask for and
 * in the reason. A return also has to match each of its goods with a line of the bill, in the unit
 * of that line.
 */
import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import type { DocType } from '#/assistant/rules/preparedAction'
import { rupeeDigits } from '#/assistant/rules/rupees'
import { inPacks } from '#/billing/packUnits'
import { millisToQtyString, qtyToMillis } from '#/billing/units'
import { unitFromSpoken } from '#/masters/items/form/rules/units'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { type Bill, bills } from '../../bills/bills'
import {
  type Asked,
  cannot,
  drafting,
  type OpenFields,
  partyRef,
  propose,
  say,
  type Work,
} from '../Asked'
import { soundsIn } from '../names/NameBook'
import type { KnownItem } from '../names/shopNames'
import { itemNamed, partyNamed } from '../read/byName'
import {
  docTypeIn,
  documentFor,
  type DocumentFound,
  findDocuments,
  type FoundDocument,
  numberIn,
  type SoughtDocument,
} from '../read/documents'
import { linesIn, type OpenLine, textIn } from '../read/openFields'
import { linesOf, openLine } from '../read/lines'
import { nameOf, partyOf } from '../read/party'
import type { Said } from '../words/said'
import type { Meaning } from '../words/vocabulary'

type SaidDocument = Partial<SoughtDocument> & { reason?: string | undefined }

/**
 * Words that name a kind of document. In a follow-up without any of them, readDocument leaves the
 * kind undefined and does not guess one.
 */
const DOCUMENTS: readonly Meaning[] = ['bill', 'quotation', 'order', 'payment', 'purchase']

/** Whose boxes let a member change or cancel each kind. */
const BOXES: Readonly<Record<DocType, readonly [edit: AccessBox, cancel: AccessBox]>> = {
  invoice: ['billing.write', 'billing.cancel'],
  estimate: ['billing.write', 'billing.write'],
  credit_note: ['billing.adjust', 'billing.adjust'],
  purchase_bill: ['purchases.write', 'purchases.write'],
  sales_order: ['billing.write', 'billing.write'],
  payment: ['payments.write', 'payments.write'],
}

/** "Cancel bill 45, he changed his mind" */
const ASIDE = /,\s*((?!.*(?:\d|bill|बिल|બિલ))(?:[^\s,]+\s+){2,}(?!k[aei]\b|n[uo]\b)[^\s,]+)[.।]?$/iu

/**
 * Takes what stands behind "because" or its like up to the end of the text, from 2 to 200
 * characters.
 */
const REASON =
  /(?:because|reason(?: is)?|kyunki|kyonki|karan|kaaran|क्योंकि|कारण|કારણ કે|કેમ કે|કારણ)\s*[:,]?\s*(.{2,200})$/iu

function readDocument(asked: Asked, isMore: boolean): SaidDocument {
  const { said, names } = asked
  const reason = REASON.exec(said.text)?.[1]?.trim()
  const who = partyOf(said, names)
  const { spoken, found } = who
  const isKind = said.has(...DOCUMENTS)
  // A name that stands in the reason is no party: in "cancel bill 45 because Ramesh refused",
  // Ramesh is part of the reason, and the bill is sought by its number alone. A reason behind such
  // a word goes before a mere aside behind a comma.
  return {
    docType: isKind || !isMore ? docTypeIn(said) : undefined,
    number: numberIn(said),
    party:
      found.length > 0 && !(reason && spoken && reason.includes(spoken)) ? nameOf(who) : undefined,
    isLast: said.has('last'),
    reason: reason ?? ASIDE.exec(said.text)?.[1],
  }
}

/** A number or a name that is said now means another one, whose it was before or which. */
const whichOpen = (
  fields: OpenFields,
  said: { number?: string | undefined; party?: string | undefined },
) =>
  said.number || said.party
    ? { number: undefined, party: undefined }
    : { number: textIn(fields, 'number'), party: textIn(fields, 'party') }

/**
 * The card's kind stays, or is an invoice where it has none. "Last" is not carried over: it
 * belongs to the sentence in which it was said.
 */
const openedDocument = (fields: OpenFields, said: SaidDocument): SaidDocument => ({
  ...whichOpen(fields, said),
  docType: (textIn(fields, 'docType') ?? 'invoice') as DocType,
  isLast: false,
  reason: textIn(fields, 'reason'),
})

/**
 * A document without a number is told by its date, so that the member can still tell it from the
 * others in the list.
 */
const shortly = ({ number, totalPaise, date }: FoundDocument): string =>
  `${number || date} (₹${rupeeDigits(totalPaise)})`

/**
 * With nothing found, the reply repeats the number if one was said. With a question open, the
 * other documents are listed behind it to choose from; without one, the member is asked to check
 * the card.
 */
function askFor(asked: Asked, { others, ask }: DocumentFound, number: string | undefined): string {
  if (ask === 'noDocument') {
    return number ? say(asked, 'noDocument', number) : say(asked, 'nothingThere')
  }
  const listed = others.length > 0 ? ` ${others.map(shortly).join(', ')}` : ''
  return ask ? say(asked, ask) + listed : say(asked, 'check')
}

/**
 * One maker for both works, so that they find documents in the same way. The boxes cover every
 * kind, because the kind is known only after reading.
 */
const onDocument = (action: 'edit_doc' | 'cancel_doc'): Work =>
  drafting<SaidDocument>({
    action,
    boxes: [...new Set(Object.values(BOXES).flat())],
    read: readDocument,
    opened: openedDocument,
    build: (asked, { docType = 'invoice', reason, ...said }) => {
      // The first box of a pair is for changing, the second for cancelling: an invoice is changed
      // with billing.write, but cancelled only with billing.cancel.
      if (!asked.can(BOXES[docType][action === 'edit_doc' ? 0 : 1]))
        return cannot(asked, 'notAllowed')
      // A number tells it all: the party that was said first may have been wrong.
      const found = documentFor(asked, { docType, ...said })
      // What was said goes along even when no document was found, so that the card can show it
      // while the number is still needed.
      const common = {
        need: found.document ? [] : ['number'],
        docType,
        target: found.document,
        spokenNumber: said.number ?? null,
        spokenParty: said.party ?? null,
      }
      const told = askFor(asked, found, said.number)
      return action === 'edit_doc'
        ? propose(asked, told, { ...common, action })
        : propose(asked, told, { ...common, action, reason: reason ?? null })
    },
  })

export const cancelDocument = onDocument('cancel_doc')
export const editDocument = onDocument('edit_doc')

interface SaidReturn {
  number?: string | undefined
  party?: string | undefined
  items: readonly OpenLine[]
}

/** What was said in the unit that the bill counts in: two pieces out of a box are a part of one, and no two boxes. */
function inBilledUnit(
  { quantity, unit }: OpenLine,
  line: Bill['lines'][number] | undefined,
  item: KnownItem['item'] | undefined,
): string | null {
  // A line without a factor was not billed in packs, so the quantity is turned into the line's own
  // unit, or the item's where the line has none.
  if (!line?.unitFactor)
    return inItemsUnit(quantity, unit, { ...item, unit: line?.unit ?? item?.unit })
  // No unit, or the same one as on the bill, already counts packs: "2" of a line in boxes is two
  // boxes.
  if (!unit || unitFromSpoken(unit) === line.unit) return quantity
  // Another unit goes by way of the item's own unit and is then divided into packs: 6 pieces of a
  // box of 12 are half a box. Where the item is unknown or the unit does not convert, the result
  // is null.
  const pieces = qtyToMillis((item && inItemsUnit(quantity, unit, item)) ?? '')
  return pieces ? millisToQtyString(inPacks(pieces, line.unitFactor)) : null
}

function returnedLine(asked: Asked, bill: Bill | null, said: OpenLine) {
  const { name, quantity } = said
  const item = itemNamed(asked, name).one
  const sounds = soundsIn(name)
  // Goods that are known match by their id alone, even if the bill has a line with a similar name.
  // Only where no item was found must every spoken word stand in the name on the line.
  const isIt = ({ productId, sourceName }: Bill['lines'][number]) =>
    (item !== null && productId === item.id) ||
    (item === null && sounds.every((sound) => soundsIn(sourceName).includes(sound)))
  const line = bill?.lines.find(isIt)
  return {
    // What cannot be told in it is left open, and is no box.
    quantity: line ? (inBilledUnit(said, line, item?.item) ?? '') : quantity,
    spokenName: name,
    match: line
      ? {
          invoiceLineId: line.id,
          productId: line.productId ?? '',
          name: line.sourceName,
          billedQuantity: [line.quantity, line.unitFactor && line.unit].filter(Boolean).join(' '),
        }
      : null,
  }
}

/** "2 nail polish, the face got red": why they came back names no more of them. */
function withoutReason(said: Said): Said {
  // Counts from the last number, so that a list such as "2 soap, 3 oil" stays whole. In "2 nail
  // polish, the face got red" the number is word 0, and the cut comes at "the", the first new part
  // more than one word behind it. Without a number nothing is cut.
  const last = said.words.findLastIndex(({ millis }) => millis !== undefined)
  const end = said.words.findIndex(({ isNew }, at) => last >= 0 && at > last + 1 && isNew)
  return end < 0 ? said : { ...said, words: said.words.slice(0, end) }
}

export const goodsBack: Work = drafting<SaidReturn>({
  action: 'credit_note',
  boxes: ['billing.adjust'],
  read: ({ said, names, pending }, isMore) => {
    const who = partyOf(said, names, 'customer')
    const lines = linesOf(withoutReason(said), names, who)
    const party = nameOf(who)
    const { document } = said.facts
    // A plain number before goods counts them.
    const number = document ?? (lines.length === 0 ? numberIn(said) : undefined)
    const open = (isMore && pending?.fields) || {}
    // An open line is taken up only if the card already has its bill number. With one such line,
    // "2 wapas" becomes its new quantity; with several it would not be clear which is meant, and
    // the 2 stays a number.
    const [only, ...others] = textIn(open, 'number') ? linesIn(open) : []
    // "2 wapas" says how many, where it is known of which bill.
    return number && only && others.length === 0 && !document && !party && !said.has('bill')
      ? { items: [{ ...only, quantity: number }] }
      : { number, party, items: lines.map(openLine) }
  },
  // Another number or party replaces the old pair, but the goods on the card stay.
  opened: (fields, said) => ({ ...whichOpen(fields, said), items: linesIn(fields) }),
  build: (asked, { number, party, items }) => {
    const who = partyNamed(asked, party)
    const contactId = who.one?.id
    const isSought = Boolean(number ?? contactId ?? asked.invoiceId)
    // The invoice in asked.invoiceId counts only if neither a number nor a known party was said;
    // what is said goes first.
    const id = number || contactId ? null : asked.invoiceId
    // Goods come back only on an issued bill, so drafts and cancelled ones drop out here.
    const issued = isSought
      ? findDocuments(asked.shop, 'invoice', { id, number, contactId }).filter(
          ({ status }) => status === 'ISSUED',
        )
      : []
    // Of a customer's bills, the first that has all the returned goods is taken. With no goods
    // said yet, each bill passes, and so the first one is taken.
    const withGoods = issued.find((found) => {
      const bill = bills(asked.shop).find(found.id)
      return items.every((line) => returnedLine(asked, bill, line).match)
    })
    // If no bill has them all, the first issued one still goes on the card, and the lines without
    // a match show null there.
    const found = withGoods ?? issued[0]
    const bill = found ? bills(asked.shop).find(found.id) : null
    // A party that is unclear is asked about first, for its bills cannot be sought before.
    // Otherwise the reply says that the number was not found, or asks for one.
    const ask =
      party && who.ask ? who.ask : say(asked, number ? 'noDocument' : 'sayNumber', number ?? '')
    return propose(asked, found ? say(asked, 'check') : ask, {
      action: 'credit_note',
      need: found ? [] : [who.one || !party ? 'number' : 'party'],
      invoice: found ?? null,
      party: partyRef(who.one),
      spokenParty: party ?? null,
      lines: items.map((line) => returnedLine(asked, bill, line)),
    })
  },
})
