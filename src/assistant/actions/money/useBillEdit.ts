/*
 * Runs the card that changes an issued bill in place. The bill is read once and copied into kept
 * state as customer and rows; what is typed there is turned into a request body, priced by the
 * server, and sent by the press. A bill that is blocked, has an unsent change on this phone or is
 * not plain enough gets a stop reason instead, and then nothing is built, priced or saved.
 */
import { useEffect } from 'react'
import { formatPaise } from '#/billing/units'
import type { DocumentRef } from '#/assistant/rules/preparedAction'
import { tr, trf, trk } from '#/i18n/tr'
import { getIssuedBill } from '#/sell/issued/change/client'
import type { ServerInvoice } from '#/sell/issued/change/rules/issuedBill'
import {
  type BillEditRow,
  changesOf,
  editBlock,
  editBody,
  plainEnough,
  previewBody,
  rowsOf,
} from '#/sell/issued/change/rules/quickEdit'
import type { OpenCardProps } from '../parts/cardProps'
import { useCardSave } from '../parts/useCardSave'
import { useKept } from '../parts/useKept'
import { useItems } from './parts/lists'
import type { CardParty } from './rules/cardLine'
import { hasUnsentChange, saveBillEdit, unsentChange } from './saves/saveDocs'
import { useAsked } from './useAsked'
import { usePriced } from './usePriced'

type Card = Pick<OpenCardProps<never>, 'open' | 'saved' | 'declined' | 'onSaved' | 'onDecline'>

export interface BillEditCardProps extends Card {
  target: Pick<DocumentRef, 'id' | 'number' | 'partyName'>
  /** The bill on its own screen, which can change all of it. */
  onOpenBill: () => void
}

/** The bill as it was when the card was filled; a later reading would mix with what was typed. */
interface Reading {
  bill: ServerInvoice
  /** This phone holds a change that the server has not seen. */
  isUnsent: boolean
}

async function readBill(id: string): Promise<Reading> {
  // If the bill cannot be fetched the whole reading fails, but a failed lookup on this phone
  // counts as no unsent change.
  const [bill, isUnsent] = await Promise.all([getIssuedBill(id), hasUnsentChange(id)])
  return { bill, isUnsent }
}

/** What is sent for what stands on the card, or why that cannot be sent. */
function changeOf(bill: ServerInvoice, customer: CardParty | null, rows: readonly BillEditRow[]) {
  // The untouched bill goes through the same editBody as the typed rows, so the two JSON texts can
  // be compared directly. A quantity typed over and then put back counts as no change.
  const built = editBody(customer?.id, rows)
  if ('problem' in built) return built
  const before = editBody(bill.contactId, rowsOf(bill))
  const isSame = JSON.stringify(built) === JSON.stringify(before)
  return isSame ? { problem: tr('Change something on the bill first.') } : built
}

export function useBillEdit({ target, open, saved, declined, onSaved }: BillEditCardProps) {
  const { online, busy, isOpen, problem: error, setProblem, save } = useCardSave()
  const [reading, setReading] = useKept<Reading | null>('bill', () => null)
  const [customer, setCustomer] = useKept<CardParty | null>('customer', () => null)
  const [rows, setRows] = useKept<readonly BillEditRow[]>('rows', () => [])
  const [done, setDone] = useKept('done', () => '')
  const items = useItems()
  // A press without an answer keeps the card live even when it is no longer open, so that it can
  // be pressed again.
  const isLive = (open || isOpen || busy) && !saved && !declined && !done

  // Once a reading is kept the question is null, so the bill is not asked for again.
  const read = useAsked(reading ? null : target.id, {
    ask: readBill,
    isOn: online && isLive,
    failed: trk('Could not open this bill.'),
  })
  const found = read?.data
  // Keeping the reading also makes the answer null on the next render, so this does not run again
  // over rows that were typed since.
  useEffect(() => {
    if (!found) return
    setReading(found)
    setCustomer({ id: found.bill.contactId, name: target.partyName ?? '' })
    setRows(rowsOf(found.bill))
  }, [found, setReading, setCustomer, setRows, target.partyName])

  const bill = reading?.bill
  const block = bill ? editBlock(bill) : null
  // The first reason wins: the block, then the unsent change, then a bill that is not plain
  // enough.
  const stop = block ?? (reading?.isUnsent ? unsentChange() : null) ?? (bill && plainEnough(bill))
  const isEditable = bill !== undefined && !stop
  const change = isEditable ? changeOf(bill, customer, rows) : null
  const body = change && 'body' in change ? change.body : null
  const asked = bill && body && { ...previewBody(bill, body), editOfInvoiceId: bill.id }
  const priced = usePriced(asked || null, online && isLive && !busy)
  // What is wrong with the typed rows comes before what pricing says; with neither, the card says
  // it is pricing until a total is there.
  const problem =
    change && 'problem' in change
      ? change.problem
      : (priced?.problem ?? (priced?.data ? null : tr('Pricing the bill…')))

  function press(): void {
    if (!bill || !body) return
    // After a press without an answer the save goes ahead as if online, since the offline sentence
    // says that nothing was changed, which nobody knows yet.
    void save(
      (context) => saveBillEdit(bill, body, isOpen ? { ...context, online: true } : context),
      ({ invoiceNumber, totalPaise }) => {
        const changes = changesOf(bill, customer, rows).join('; ')
        const number = invoiceNumber ?? target.number
        const total = formatPaise(totalPaise)
        setDone(trf('Bill {0} is changed: {1}. New total {2}.', number, changes, total))
        onSaved({ name: '', queued: false })
      },
    )
  }

  return {
    online,
    busy,
    /** Nobody knows yet whether the last press changed the bill. */
    isOpen,
    isLive,
    canType: isLive && !busy && !isOpen,
    error,
    setProblem,
    loadProblem: reading ? undefined : read?.problem,
    bill,
    stop,
    isEditable,
    /** The bill's own screen can change what this card cannot. */
    canOpen: block === null && (bill !== undefined || read?.problem !== undefined),
    problem,
    customer,
    setCustomer,
    rows,
    items,
    // Rows are found by key and not by place, so removing one does not send a change to its
    // neighbour.
    changeRow: (key: string, changes: Partial<BillEditRow>) =>
      setRows((now) => now.map((row) => (row.key === key ? { ...row, ...changes } : row))),
    removeRow: (key: string) => setRows((now) => now.filter((row) => row.key !== key)),
    // The row count in the key keeps two rows apart that are added within the same millisecond.
    addRow: () =>
      setRows((now) => [
        ...now,
        {
          key: `new-${Date.now()}-${now.length}`,
          productId: null,
          name: '',
          quantity: '1',
          price: '',
        },
      ]),
    totalPaise: priced?.data?.totals.totalPaise,
    done,
    save: press,
  }
}

export type BillEdit = ReturnType<typeof useBillEdit>
