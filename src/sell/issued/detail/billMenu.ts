import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import { alert } from '#/platform/alert'
import type { InvoiceLine } from '#/store/records/InvoiceLine'
import type { Product } from '#/store/records/Product'
import { findLocalProduct } from '#/sell/bill/localFinders'
import type { BillCart } from '#/sell/bill/rules/handOver'
import { seasonDue } from '#/sell/bill/rules/instalments'
import { CHANGE_IN_ORVANTA } from '#/sell/counter/rules/changeInOrvanta'
import type { DocMenuRow } from '../share/DocActions'
import { oldItemKind, oldItemReference } from './rules/oldItem'
import { returnInstead, returnWord } from './rules/returnInstead'
import { inOwnUnit, soldAgain } from './rules/soldAgain'
import type { IssuedBill } from './useIssuedBill'

/** What the screen can lead to; what the caller leaves out is not offered. */
export interface BillWays {
  onPreview?: (() => void) | undefined
  onDuplicate?: ((cart: BillCart) => void) | undefined
  onReceivePayment?: ((prefill: Readonly<Record<string, unknown>>) => void) | undefined
  onReturn?: ((bill: { serverId: string; label: string }) => void) | undefined
  /** This application has no returns, and `onReturn` only says where they are. */
  isReturnElsewhere?: boolean | undefined
  onChallan?: ((prefill: Readonly<Record<string, unknown>>) => void) | undefined
}

/** The lines whose item is still on this phone. */
async function lineProducts(
  lines: readonly InvoiceLine[],
): Promise<{ line: InvoiceLine; product: Product }[]> {
  const found = await Promise.all(
    lines.map(async (line) => ({
      line,
      product: line.productId ? await findLocalProduct(line.productId) : null,
    })),
  )
  return found.flatMap(({ line, product }) => (product ? [{ line, product }] : []))
}

const buyerOf = ({ customer }: IssuedBill): string => (customer ? partyName(customer) : '')

/** What nobody has paid yet, with money on account or with what was handed in. */
const leftOpen = ({ owedPaise = 0, onAccountPaise, oldItem }: IssuedBill): number =>
  owedPaise - onAccountPaise - (oldItem?.settlePaise ?? 0)

/** The money is to go on this very bill, which the phone's id names. */
export const receivePrefill = (issued: IssuedBill) => ({
  party: buyerOf(issued),
  // Nothing may be asked of the customer, and all of it be due from an insurer.
  amountPaise: issued.askedPaise || leftOpen(issued),
  invoiceId: issued.bill.id,
})

/** What the customer handed in against the bill pays its part of it, once somebody says so. */
export function takeOldItem(issued: IssuedBill, { onReceivePayment }: BillWays) {
  const { liveId, oldItem, tradeFields } = issued
  if (!liveId || !onReceivePayment || !oldItem || oldItem.settlePaise === 0) return null
  const isGold = oldItemKind(tradeFields) === 'gold'
  return {
    label: isGold ? tr('Take old gold as payment') : tr('Take old item as payment'),
    onPress: () =>
      onReceivePayment({
        ...receivePrefill(issued),
        amountPaise: oldItem.settlePaise,
        mode: 'OTHER',
        reference: oldItemReference(tradeFields),
      }),
  }
}

async function duplicate(
  { customer, lines, tradeFields }: IssuedBill,
  open: NonNullable<BillWays['onDuplicate']>,
): Promise<void> {
  const items = await lineProducts(lines)
  // The rest of the header is that of the first bill: its vehicle, its patient, its job.
  const harvestOn = seasonDue(tradeFields, indiaDay())
  open({
    customerId: customer?.id ?? null,
    ...(harvestOn && { harvestOn }),
    lines: items.map(({ line, product }) => ({
      productId: product.id,
      ...soldAgain(line, product),
    })),
  })
  if (items.length < lines.length) {
    alert(tr('Duplicate'), tr('Some lines were not copied. Add them here.'))
  }
}

async function challan(
  { customer, lines, liveId }: IssuedBill,
  open: NonNullable<BillWays['onChallan']>,
): Promise<void> {
  if (!customer?.serverId) {
    alert(
      tr('Not synced yet'),
      tr('The customer has not reached the server yet. Try again once it has synced.'),
    )
    return
  }
  const items = await lineProducts(lines)
  open({
    party: { serverId: customer.serverId, name: customer.name },
    // The goods have left the stock with the bill.
    invoiceId: liveId,
    rows: items.flatMap(({ line, product }) =>
      product.serverId
        ? [
            {
              productId: product.serverId,
              name: line.name,
              ...inOwnUnit(line, product),
              rate: '',
            },
          ]
        : [],
    ),
  })
}

interface MenuInputs extends BillWays {
  issued: IssuedBill
  trade: string | null
  hasChallans: boolean
  onPayments: () => void
  onCancel: () => void
}

/** What can be done with a saved bill besides sharing, printing and editing it. */
export function billMenu({ issued, trade, hasChallans, ...ways }: MenuInputs): DocMenuRow[] {
  const { bill, liveId, owedPaise = 0 } = issued
  const { onDuplicate, onReceivePayment, onReturn, onChallan, onPreview } = ways
  const rows: DocMenuRow[] = []
  const add = (label: string, onPress: () => void, danger?: boolean) =>
    rows.push({ label, onPress, danger })

  if (onDuplicate) add(tr('Duplicate'), () => void duplicate(issued, onDuplicate))
  const toReceive = receivePrefill(issued)
  if (liveId && onReceivePayment && toReceive.amountPaise > 0) {
    add(tr('Receive payment'), () => onReceivePayment(toReceive))
  }
  const oldItem = takeOldItem(issued, ways)
  if (oldItem) rows.push(oldItem)
  /** Leads to the return, from here or in the other application. */
  const tellWhere = (title: string) =>
    alert(
      title,
      returnInstead({ trade, mayRefund: issued.mayRefund, isElsewhere: ways.isReturnElsewhere }),
    )
  if (liveId && onReturn) {
    const label = `${bill.displayNumber} · ${formatPaise(bill.totalPaise)}`
    add(returnWord(trade), () =>
      ways.isReturnElsewhere
        ? tellWhere(tr(CHANGE_IN_ORVANTA))
        : onReturn({ serverId: liveId, label }),
    )
  }
  if (liveId && onChallan && hasChallans) {
    add(tr('Delivery challan'), () => void challan(issued, onChallan))
  }
  add(tr('Payment history'), ways.onPayments)
  if (onPreview) add(tr('Copies & slip printing'), onPreview)
  const isPaid = liveId !== null && owedPaise < bill.totalPaise
  if (issued.mayCancel) add(tr('Cancel bill'), ways.onCancel, true)
  else if (isPaid && onReturn && !issued.barred.includes('billing.cancel')) {
    // Whoever billed something wrong looks for it here, with the customer waiting for the money.
    add(tr('Cancel bill'), () => tellWhere(tr('Money was taken for this bill')))
  }
  return rows
}
