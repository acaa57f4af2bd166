/*
 * Turns an amount for one supplier into a plan over his unpaid bills and books that plan. The
 * supplier and a counter form the question that reads the bills; the typed amount is then spread
 * over them, and whatever they cannot take becomes a problem or, where pattis came with the bills,
 * a pointer to those. A press freezes the plan. While its outcome is pending or an earlier one is
 * being resumed, the frozen plan replaces the live one and the bills are not read.
 */
import { sumOf } from '#/billing/sumOf'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import type { PaidBy, PreparedOf } from '#/assistant/rules/preparedAction'
import { getSupplierStatement } from '#/documents/purchases/suppliers/client'
import { tr, trf, trk } from '#/i18n/tr'
import { isRecord } from '#/net/isRecord'
import type { MoneyCardProps } from '../parts/cardProps'
import { useKept } from '../parts/useKept'
import { amountText } from './rules/amountText'
import type { CardParty } from './rules/cardLine'
import { cardOfflineWord } from './rules/cardOfflineWord'
import { oldestFirst } from './rules/oldestFirst'
import { noUnpaidBill, type PlannedPart, saveSupplierPayment } from './saves/saveMoney'
import { useAsked } from './useAsked'
import { useMoneySave } from './useMoneySave'

export interface SupplierPaymentProps extends MoneyCardProps {
  p: PreparedOf<'pay_supplier'>
}

/** A part of the payment, with the bill that it goes on. */
interface Part extends PlannedPart {
  day: string
  duePaise: number
}

/**
 * Everything a press sends, complete in itself: it has to be usable later without the typed fields
 * or a new reading of the bills.
 */
interface Plan {
  name: string
  amountPaise: number
  mode: PaidBy
  bills: readonly Part[]
}

/** What an earlier press has sent, as this phone kept it. */
const isPlan = (value: unknown): value is Plan =>
  isRecord(value) && typeof value['amountPaise'] === 'number' && Array.isArray(value['bills'])

interface UnpaidBill {
  id: string
  label: string
  invoiceDate: string
  balanceDuePaise: number
}

interface Unpaid {
  bills: UnpaidBill[]
  /** Of a farmer alone. */
  pattis: readonly string[] | undefined
}

/**
 * The question is the supplier's id, a space and the reading counter. Only the id is used here;
 * the counter just makes the question a different one, so that the bills are read again.
 */
async function unpaidBy(question: string): Promise<Unpaid> {
  const [supplier = ''] = question.split(' ')
  const { bills: all, unpaidPattis: pattis } = await getSupplierStatement(supplier)
  // Drafts and bills with nothing left to pay take no money, so they are gone before anything is
  // spread.
  const bills = all
    .filter(({ stage, payablePaise }) => stage !== 'DRAFT' && payablePaise > 0)
    .map(({ id, billNumber, billDate, payablePaise }) => ({
      id,
      label: billNumber || tr('(no number)'),
      invoiceDate: billDate,
      balanceDuePaise: payablePaise,
    }))
  return { bills, pattis }
}

/**
 * Joins each part that `oldestFirst` gives out with its bill, for the day and the amount due. A
 * part whose bill is not in the list is dropped, and its money then counts as excess in the hook.
 */
function planOf(bills: readonly UnpaidBill[], amountPaise: number): Part[] {
  return oldestFirst(bills, amountPaise).flatMap((part) => {
    const bill = bills.find(({ id }) => id === part.invoiceId)
    if (!bill) return []
    const { id: billId, label, invoiceDate: day, balanceDuePaise: duePaise } = bill
    return [{ billId, label, day, duePaise, amountPaise: part.amountPaise }]
  })
}

/** Money for a supplier, put on the bills that are unpaid the longest. */
export function useSupplierPayment(props: SupplierPaymentProps) {
  const { p } = props
  const [party, setParty] = useKept<CardParty | null>('party', () =>
    p.party ? { id: p.party.contactId, name: p.party.name } : null,
  )
  const [amount, setAmount] = useKept('amount', () => amountText(p.amountPaise))
  const [mode, setMode] = useKept<PaidBy>('mode', () => p.paidBy ?? 'CASH')
  const [pressed, setPressed] = useKept<Plan | null>('pressed', () => null)
  /** Every refusal has another reason to read the bills anew. */
  const [reading, setReading] = useKept('reading', () => 0)
  // The supplier's id is in the name of the work, so a press for one supplier is not resumed for
  // another.
  const money = useMoneySave(props, `guide pay_supplier ${party?.id ?? ''}`)
  const { online, live, busy, before, isOpen, done } = money

  // Part of what was pressed may be paid: only the very same plan can go on from there.
  const kept = before && isPlan(before.typed) ? before.typed : null
  // During and after a press of this card its own plan counts. Otherwise it is the one an earlier
  // card left behind, and null means that the fields are still free to change the plan.
  const sent = busy || isOpen || done ? pressed : kept
  const asked = useAsked(party && !sent ? `${party.id} ${reading}` : null, {
    ask: unpaidBy,
    isOn: online && live,
    failed: trk('Could not read the unpaid bills.'),
  })
  const { bills, pattis } = asked?.data ?? {}
  // Text that gives no amount counts as 0, which `problem` answers with the request to type one.
  const amountPaise = rupeesToPaise(amount) ?? 0
  const plan: Plan = sent ?? {
    name: party?.name ?? '',
    amountPaise,
    mode,
    bills: planOf(bills ?? [], amountPaise),
  }
  // With 50000 paise typed and bills that take 42000, the excess is 8000 and the payment is held
  // back. It is measured against the typed amount, so it means something only while nothing is
  // sent.
  const excessPaise = amountPaise - sumOf(plan.bills, (part) => part.amountPaise)
  /** What is on no bill he gets on the mandi desk. */
  const farmersPattis = !sent && (bills?.length === 0 || excessPaise > 0) ? pattis : undefined

  function problem(): string | null {
    // A sent plan has to stay pressable, so none of the checks on the fields below apply to it.
    if (sent) return null
    if (amountPaise === 0) return tr('Type the amount.')
    if (!party) return tr('Pick the supplier.')
    if (asked?.problem) return asked.problem
    if (!bills) return tr('Reading the unpaid bills…')
    if (farmersPattis) {
      return farmersPattis.length > 0 && !p.isAdvance
        ? tr('A farmer is paid on his patti.')
        : tr('What a farmer gets without a patti is written on his page.')
    }
    if (bills.length === 0) return noUnpaidBill(party.name)
    return excessPaise > 0
      ? trf(
          'That is {0} more than the unpaid bills from {1} come to. Lower the amount, or open Suppliers.',
          formatPaise(excessPaise),
          party.name,
        )
      : null
  }

  function save(): void {
    // Kept before the booking starts: as soon as the card is busy, `sent` is read from here.
    setPressed(plan)
    void money
      .book(async (context) => {
        const { said, isWhole } = await saveSupplierPayment(plan, context)
        return { name: plan.name, said, isPart: !isWhole }
      }, plan)
      .then(() => setReading((count) => count + 1))
  }

  return {
    money,
    party,
    setParty,
    /** What was sent stands there until its answer is known, whatever was asked for since. */
    amount: sent ? amountText(sent.amountPaise) : amount,
    setAmount,
    mode: plan.mode,
    setMode,
    parts: plan.bills,
    isSent: sent !== null,
    farmersPattis,
    notice: online ? problem() : cardOfflineWord(p.action),
    save,
  }
}
