import { useNoGst } from '#/billing/useSeller'
import { billedId } from '#/desks/kit/BilledField'
import { GuideSaveError, type SaveContext } from '#/trade/rules/guide/guideSave'
import { tr } from '#/i18n/tr'
import { listOf, useListOfParty } from '#/documents/sales/parts/useListOfParty'
import { inTime } from '#/net/fetchWithTimeout'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import type { Keyed } from '#/net/requestHeaders'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { useSections } from '#/trade/useSections'
import type { MoneyCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { useItems, useParties } from './parts/lists'
import { amountText } from './rules/amountText'
import { billAsItStands } from './rules/asItStands'
import { billBody, type BillRows, isUsed, purchaseBody } from './rules/billBody'
import { boughtTotal } from './rules/boughtTotal'
import { cardOfflineWord } from './rules/cardOfflineWord'
import {
  type BillAction,
  type CardLine,
  type CardParty,
  emptyLine,
  itemOfLine,
  quantityOf,
  startLines,
  startParty,
  WALK_IN,
} from './rules/cardLine'
import { issueBill, saveBill, savePurchase, saveQuote } from './saves/saveDocs'
import { type Done, useMoneySave } from './useMoneySave'
import { usePriced } from './usePriced'

interface BillCardProps extends MoneyCardProps {
  p: BillAction
}

const cannotSave = (problem: string) =>
  new GuideSaveError(problem || tr('Could not save. Try again.'))

const MOST_WAIT_MS = 3000

/**
 * On a line that hardly works the list that the card has found will do, else the customer's own, which this phone knows:
 * a dealer without a list would be billed at everybody's prices.
 */
async function listFor({ id }: CardParty, found = ''): Promise<string> {
  const list = await inTime(listOf(id, true), MOST_WAIT_MS).catch(() => null)
  return list ?? (found || ((await findLocalCustomer(id))?.priceListId ?? ''))
}

/** The items of this phone, and whether the shop charges GST. */
type Known = readonly [items: ReturnType<typeof useItems>, isTaxed: boolean]

/** Saves what stands on the card, and tells what came of it. */
async function book(
  p: BillAction,
  rows: BillRows,
  [items, isTaxed]: Known,
  context: SaveContext,
): Promise<Done> {
  const name = rows.party?.name ?? ''
  if (p.action === 'purchase') {
    const built = purchaseBody(rows, items, isTaxed)
    if ('problem' in built) throw cannotSave(built.problem)
    const { id, billNumber = null, totalPaise } = await savePurchase(built.body, context)
    return { name, made: { kind: 'purchase', id, number: billNumber, totalPaise, draft: false } }
  }
  // Whoever presses at once would bill at other prices than the customer's.
  const priceListId = rows.party ? await listFor(rows.party, rows.priceListId) : ''
  const built = billBody({ ...rows, priceListId }, items, isTaxed)
  if ('problem' in built) throw cannotSave(built.problem)
  if (p.action === 'quotation') {
    const { id, estimateNumber, totalPaise } = await saveQuote(built.body, context)
    const made = {
      kind: 'quotation',
      id,
      number: estimateNumber,
      totalPaise,
      draft: false,
    } as const
    return { name, made }
  }
  const { id, invoiceNumber, totalPaise, status, updatedAt } = await saveBill(built.body, context)
  const draft = status === 'DRAFT'
  return {
    name,
    made: { kind: 'sale', id, number: invoiceNumber, totalPaise, draft },
    version: updatedAt,
  }
}

async function issue(id: string, version: string | undefined, keyed: Keyed) {
  const { invoiceNumber, totalPaise } = await issueBill(id, version, keyed)
  return { number: invoiceNumber, totalPaise }
}

/** What stands on the card of a bill, and what the server makes of it. */
export function useBillCard(props: BillCardProps) {
  const { p, onOpenForm } = props
  const isBought = p.action === 'purchase'
  const [party, setParty] = useKept('party', () => startParty(p))
  const [walkInId, setWalkInId] = useKept('walk-in', () => WALK_IN)
  const [lines, setLines] = useKept('lines', () => startLines(p))
  const items = useItems()
  const noGst = useNoGst()
  const isTaxed = !noGst
  const isScrapDealer =
    useSections()?.includes('scrap') === true && noGst?.reason !== 'unregistered'
  const money = useMoneySave(props, `guide ${p.action} ${party?.id ?? ''}`)

  const filled = lines.map((line) => ({ ...line, quantity: quantityOf(line, p, items) }))
  const tradeFields = p.action === 'sale' ? p.draft.tradeFields : null
  const customer = party?.id && !isBought ? { serverId: party.id, name: party.name } : null
  const priceListId = useListOfParty(customer, true)
  const parties = useParties()
  const supplier = isBought ? parties?.find(({ serverId }) => serverId === party?.id) : undefined
  const isUntaxed = supplier !== undefined && !supplier.gstin
  const isSale = p.action === 'sale'
  const isPaid = p.action === 'purchase' && Boolean(p.paid)
  const bought = { isUntaxed, isScrapDealer, isPaid }
  const bill: BillRows = { party, lines: filled, priceListId, isSale, tradeFields, ...bought }
  const built = (isBought ? purchaseBody : billBody)(bill, items, isTaxed)
  const body = 'body' in built ? built.body : null
  const { online, live } = money
  // The first sale to nobody in particular makes the party that stands for them: before that nobody can price it.
  const anybody = party?.id === WALK_IN ? parties?.find(isWalkInParty)?.serverId : null
  const asked = body && 'contactId' in body && anybody ? { ...body, contactId: anybody } : body
  const isAsked = !isBought && (party?.id !== WALK_IN || Boolean(anybody))
  const priced = usePriced(isAsked ? asked : null, online && live)
  const problem = 'problem' in built ? built.problem : (priced?.problem ?? null)

  // The server names a line by its place among those that were sent.
  const sent = filled.filter(isUsed)
  const pricedOf = (line: (typeof filled)[number]) =>
    priced?.data?.lines.find(({ index }) => index === sent.indexOf(line))

  /** The form adds GST to its prices, also to what was paid for one piece. */
  function linesInForm(): readonly CardLine[] {
    const [line, ...others] = lines
    const cost = body && 'vendorName' in body ? body.lines[0]?.unitCostPaise : undefined
    const isOne = isPaid && line && others.length === 0 && cost !== undefined
    return isOne ? [{ ...line, price: amountText(cost) }] : lines
  }

  async function billed(): Promise<BillRows> {
    if (party?.id !== WALK_IN) return bill
    const id = await billedId(null)
    setWalkInId(id)
    return { ...bill, party: { ...party, id } }
  }

  return {
    money,
    party: party && { ...party, id: party.id || walkInId },
    setParty,
    items,
    isBought,
    /** Of goods that nobody named only their sum is known. */
    isSumAlone: isBought && body !== null && sent.every(({ productId }) => !productId),
    rows: filled.map((line) => {
      const item = itemOfLine(line, items)
      const sold = pricedOf(line)
      // The customer's list may have another one than the item.
      const askedPaise = line.price.trim()
        ? null
        : (sold?.inclusivePricePaise ?? sold?.unitPricePaise)
      return {
        line,
        quantity: line.quantity,
        unit: item?.unit,
        usualPaise: isBought ? item?.purchasePricePaise : (askedPaise ?? item?.sellingPricePaise),
        totalPaise: sold?.lineTotalPaise,
      }
    }),
    totalPaise: isBought ? boughtTotal(bill, items) : priced?.data?.totals.totalPaise,
    notice: online ? problem : cardOfflineWord(p.action),
    changeLine: (key: string, changes: Partial<CardLine>) =>
      setLines((now) => now.map((line) => (line.key === key ? { ...line, ...changes } : line))),
    removeLine: (key: string) => setLines((now) => now.filter((line) => line.key !== key)),
    addLine: () => setLines((now) => [...now, emptyLine(`new-${Date.now()}-${now.length}`)]),
    save: () =>
      void money.book(async (context) => book(p, await billed(), [items, isTaxed], context)),
    issue: () => money.issue(issue),
    openForm: () => onOpenForm(billAsItStands(p, party?.id ? party : null, linesInForm(), items)),
  }
}
