/*
 * Runs one payment at the till, from the cashier's choices to a written and settled bill.
 * useChoices keeps what was picked and typed; usePayment derives from it the sum due, the part
 * left on credit and whether the button may be pressed. A press goes through run, which admits one
 * piece of work at a time, into settle to take money or into showQr to write an unpaid bill for
 * its payment code. The cart learns its bill's id before the bill is written, and readBill uses
 * that id at opening and after a failure to find what already exists.
 */
import { useEffect, useRef, useState } from 'react'
import { headerProblem } from '#/billing/headerProblem'
import { cachedSeller } from '#/billing/seller'
import { useDocKind } from '#/billing/useSeller'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { piecesProblem } from '#/desks/jewellery/piecesProblem'
import { openDrawer } from '#/devices/print/openDrawer'
import { tr, trf } from '#/i18n/tr'
import type { UnsavedDetails } from '#/masters/parties/parts/PartyDetails'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { alert } from '#/platform/alert'
import { randomUuid } from '#/platform/random'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { errorText } from '#/ui/form/failures'
import { useTrade } from '#/trade/useTrade'
import { kvSaved } from '#/sell/till/kv'
import { useCustomer } from '#/sell/till/parts/useCustomer'
import { useDebts } from '#/sell/bill/hooks/useDebts'
import { markPaidCashProblem } from '#/sell/issued/rules/markPaidCashProblem'
import type { CartBill, SaleEnd } from '#/sell/till/rules/cart'
import { cartBillState, cartContent } from '../rules/cartBill'
import {
  changeDuePaise,
  creditRest,
  payBlocked,
  paymentsFor,
  type PayPart,
  splitProblem,
} from '../rules/payRules'
import type { PosPayMode } from '#/sell/till/rules/posConfig'
import { finishedSale, paidSale, type StandingBill, standingBill } from './standingBill'
import { useAdvance } from './useAdvance'
import { useBillNumber } from './useBillNumber'
import { buyerNeeds } from './buyerNeeds'
import { useCredit } from './useCredit'
import { outOfStateProblem } from './outOfStateProblem'
import { payBill, writeBill } from './writeSale'
import type { PayModalInputs } from './PayModal'

const messageOf = (error: unknown): string => errorText(error, tr('Something went wrong'))

/** What the cashier has chosen and typed so far. */
function useChoices({ rules, cart }: PayModalInputs) {
  const [mode, setMode] = useState<PosPayMode>(rules.payModes[0] ?? 'CASH')
  const [cash, setCash] = useState('')
  /** The sum that was received: another one is asked for again. */
  const [receivedPaise, setReceivedPaise] = useState<number | null>(null)
  const [split, setSplit] = useState(false)
  const [partTexts, setPartTexts] = useState<Partial<Record<PosPayMode, string>>>({})
  const [restOnCredit, setRestOnCredit] = useState(false)
  const [creditReason, setCreditReason] = useState<string | null>(null)
  /** What a customer without a PAN shows in its stead. */
  const [idProof, setIdProof] = useState('')
  // Starts false only when the shop asks for a customer each time and the cart has none yet;
  // canStart waits for it.
  const [customerChosen, setCustomerChosen] = useState(
    rules.askCustomer !== 'always' || cart.customerId !== null,
  )
  // Credit is no part of a split: what is left over goes through restOnCredit.
  const splitModes = rules.payModes.filter((one) => one !== 'CREDIT')
  // Empty, zero and unreadable amounts all drop out here, so isUnread has to report the unreadable
  // ones separately.
  const parts = splitModes.flatMap((one): PayPart[] => {
    const paise = rupeesToPaise(partTexts[one] ?? '')
    return paise ? [{ mode: one, paise }] : []
  })
  const isUnread = (text = '') => text.trim() !== '' && rupeesToPaise(text) === null
  return {
    mode,
    /** An amount that means nothing must not be left out of the sale. */
    isUnread: split
      ? splitModes.some((one) => isUnread(partTexts[one]))
      : mode === 'CASH' && isUnread(cash),
    // The confirmation belongs to the way of paying it was given for, so a new mode has to be
    // confirmed again.
    chooseMode: (next: PosPayMode) => {
      setMode(next)
      setReceivedPaise(null)
    },
    cash,
    setCash,
    tenderedPaise: cash.trim() ? rupeesToPaise(cash) : null,
    receivedPaise,
    setReceivedPaise,
    split,
    switchSplit: (on: boolean) => {
      setSplit(on)
      setReceivedPaise(null)
    },
    splitModes,
    partTexts,
    typePart: (one: PosPayMode, text: string) => setPartTexts((all) => ({ ...all, [one]: text })),
    parts,
    restOnCredit,
    setRestOnCredit,
    /** Why the owner sells beyond the customer's limit; null while that is not asked for. */
    creditReason,
    setCreditReason,
    idProof,
    setIdProof,
    customerChosen,
    // The proof of identity was typed for the former customer and must not end up on another one's
    // bill.
    choseCustomer: () => {
      setCustomerChosen(true)
      setIdProof('')
    },
  }
}

type Doing = 'reading' | 'saving' | null

export function usePayment(props: PayModalInputs) {
  const { cart, rules, totalPaise, taxablePaise = totalPaise, sessionId, onPaid } = props
  const choices = useChoices(props)
  const { mode, split, parts, tenderedPaise, restOnCredit } = choices
  const { online } = useConnection()
  const trade = useTrade()

  /** The bill that the cart names, for as long as something is owed on it. */
  const [standing, setStanding] = useState<StandingBill | null>(null)
  // A cart that names a bill starts out busy, so nothing can be pressed until the database has
  // been read.
  const [doing, setDoing] = useState<Doing>(cart.bill ? 'reading' : null)
  // A second press within the same frame finds the state unchanged.
  const isWriting = useRef(false)
  // A ref, because readBill must see the id that keep has just set, even from a closure of an
  // earlier render.
  const kept = useRef(cart.bill)
  // When set, run awaits it before the work; a falsy answer means the details were not saved, and
  // nothing is written.
  const unsavedBuyer = useRef<UnsavedDetails>(null)

  const state = cartBillState(cart)
  // A bill counts only while the cart still matches it. Otherwise this is null, and the next press
  // writes a new bill for the present total.
  const bill = state === 'same' ? standing : null
  const duePaise = bill?.owedPaise ?? totalPaise
  // Compares sums instead of keeping a flag: 500 rupees confirmed for the cart do not count once
  // the bill turns out to be 501.
  const received = choices.receivedPaise === duePaise
  const customerId = bill?.bill.customerId ?? cart.customerId
  const found = useCustomer(customerId)
  const customer = found ?? null
  const namedCustomer = customer !== null && !isWalkInParty(customer)

  const qrWay = mode === 'UPI' && !split && !rules.practiceMode && props.upi !== null
  const billNumber = useBillNumber(bill?.bill.id ?? null)

  const changePaise = mode === 'CASH' && !split ? changeDuePaise(tenderedPaise, duePaise) : 0
  const problem = split ? splitProblem(parts, restOnCredit, duePaise, namedCustomer) : null
  const blocked = split
    ? null
    : payBlocked(mode, { tenderedPaise, totalPaise: duePaise, namedCustomer, received })
  const restPaise = restOnCredit && !problem ? creditRest(parts, duePaise) : 0
  // A split leaves its rest unpaid, CREDIT the whole sum, and the other modes nothing.
  const unpaidPaise = split ? restPaise : mode === 'CREDIT' ? duePaise : 0
  const sellsOnCredit = rules.payModes.includes('CREDIT') && !rules.practiceMode
  // With nothing unpaid, the last argument lets useCredit still work out what the customer's money
  // on account could pay, without a stop. If both sums are 0, it looks up no debts.
  const credit = useCredit(
    namedCustomer ? customer : null,
    bill?.bill.id ?? null,
    unpaidPaise,
    sellsOnCredit ? duePaise : 0,
  )
  const { stop: creditStop, onAccountPaise, unusedPaise } = credit
  const advance = useAdvance(namedCustomer && !bill && !rules.practiceMode ? customer : null)
  // The cash already taken today matters to settle only in the jewellery trade; elsewhere no debts
  // are looked up.
  const paidToday = useDebts(trade === 'jewellery' ? customer : null, null)?.cashTodayPaise
  const kind = useDocKind() ?? null
  // A bill that stands is made out to them as they are.
  const needs =
    bill || rules.practiceMode
      ? { address: false, pan: false }
      : buyerNeeds({ kind, trade, totalPaise, taxablePaise }, customer)
  // An undefined customer holds the button, whereas null, meaning nobody, lets the sale go on.
  const canStart =
    doing === null && found !== undefined && choices.customerChosen && !props.held?.isWaiting
  // A split needs its rest on credit or the money confirmed; a single mode has that checked in
  // payBlocked.
  const isCovered = !choices.isUnread && (split ? !problem && (restOnCredit || received) : !blocked)
  const reason = creditStop?.mayGoOn ? choices.creditReason?.trim() : undefined
  // A stop is lifted only by a reason that passes headerProblem, and a reason is read only where
  // mayGoOn is set.
  const isAllowed =
    !creditStop?.isStop || (reason && !headerProblem({ creditOverrideReason: reason }))
  const isPaid = isCovered && isAllowed
  const asksForQr = qrWay && !bill
  const showsQr = qrWay && bill !== null

  /** After anything unexpected the database is asked what there is, so that nothing is made twice. */
  async function readBill(): Promise<void> {
    if (!kept.current) return
    // A finished sale is reported as paid only if the cart is unchanged since; otherwise the money
    // paid was for other goods.
    const isSame = kept.current.content === cartContent(cart)
    const done = isSame ? await finishedSale(kept.current) : null
    if (done) onPaid(done)
    else setStanding(await standingBill(kept.current))
  }

  /** The cart keeps its bill before that is written: a till that is switched off now finds it again. */
  async function keep(invoiceId: string, end?: SaleEnd): Promise<void> {
    const bill: CartBill = { invoiceId, content: cartContent(cart), ...(end ? { end } : {}) }
    kept.current = bill
    props.onBill(bill)
    // Waits until the id is stored, because the bill is written right after this.
    await kvSaved()
  }

  // Once for each opening: what is written later is known here.
  const readAtFirst = useRef(readBill)
  // Runs once on opening. The busy state ends even if the reading fails, so the till does not stay
  // locked.
  useEffect(() => {
    readAtFirst
      .current()
      .catch((error: unknown) => alert(tr('Could not read the bill'), messageOf(error)))
      .finally(() => setDoing(null))
  }, [])

  // The checks that can refuse the sale come before keep, so a refused sale leaves no new bill id
  // on the cart. Without an end, as for the payment code, the whole total is returned as owed.
  async function write(payments: readonly PayPart[], end?: SaleEnd): Promise<StandingBill> {
    const refusal = outOfStateProblem(await cachedSeller(), customer)
    if (refusal) throw new Error(tr(refusal))
    const gone = await piecesProblem(cart.lines, customer?.serverId ?? null)
    if (gone) throw new Error(gone)
    const id = randomUuid()
    await keep(id, end)
    const idProof = needs.pan && choices.idProof.trim()
    const extra = {
      ...props.extra,
      ...(idProof && { tradeFields: { ...props.extra.tradeFields, buyerIdProof: idProof } }),
      ...(reason ? { creditOverrideReason: reason } : {}),
      // On credit it stands, whatever becomes of the cart.
      ...(end?.duePaise ? {} : { untilPaid: true }),
    }
    const written = await writeBill({ ...props, extra }, customer, {
      id,
      totalPaise,
      parts: payments,
    })
    // The money counts only if the bill came to the cart's total. With a cart of 500 rupees and a
    // bill of 501, all 501 are returned as owed.
    const isTaken = end !== undefined && written.totalPaise === totalPaise
    const owed = isTaken ? end.duePaise : written.totalPaise
    return { bill: written, owedPaise: owed }
  }

  async function run(work: () => Promise<void>): Promise<void> {
    if (isWriting.current) return
    isWriting.current = true
    setDoing('saving')
    try {
      // A PAN that was typed for this bill belongs on it.
      if (!unsavedBuyer.current || (await unsavedBuyer.current())) await work()
    } catch (error) {
      alert(tr('Could not save'), messageOf(error))
      // The write may have gone through before the error, so the database is asked again; that can
      // still end in onPaid. A failure here is swallowed, so the lock below is released.
      await readBill().catch(() => undefined)
    }
    isWriting.current = false
    setDoing(null)
  }

  async function settle(): Promise<void> {
    const taken = paymentsFor(mode, duePaise, split ? parts : null)
    const end: SaleEnd = {
      mode: split ? (parts[0]?.mode ?? mode) : mode,
      split,
      changePaise,
      duePaise: creditRest(taken, duePaise),
    }
    // Practice ends here, before anything is stored: the sale has no bill and no number, and
    // nothing is due.
    if (rules.practiceMode) {
      onPaid({ ...end, invoiceId: null, number: null, totalPaise, duePaise: 0 })
      return
    }
    const cashPaise = taken.find((part) => part.mode === 'CASH')?.paise ?? 0
    const tooMuch = markPaidCashProblem(trade, cashPaise, paidToday)
    if (tooMuch) throw new Error(tr(tooMuch))
    // A standing bill is paid, not written again. Its end is kept first, so that a restart can
    // finish the sale with the right mode and change.
    if (bill) {
      await keep(bill.bill.id, end)
      const settled = await payBill(bill, taken, sessionId)
      void syncNow()
      if (cashPaise > 0) openDrawer()
      onPaid(paidSale(settled, end))
      return
    }
    const written = await write(taken, end)
    void syncNow()
    // Equal sums mean the sale went through as planned, including what was meant to stay on
    // credit.
    if (written.owedPaise === end.duePaise) {
      if (cashPaise > 0) openDrawer()
      onPaid(paidSale(written.bill, end))
      return
    }
    // From here the bill's own amount is due, and the next press takes the branch for a standing
    // bill.
    setStanding(written)
    alert(
      trf('The bill comes to {0}', formatPaise(written.owedPaise)),
      tr('That is not what the cart said. Take this amount, then save again.'),
    )
  }

  async function showQr(): Promise<void> {
    // Once the bill stands, asksForQr turns false, so the next press settles it.
    setStanding(await write([]))
    void syncNow()
  }

  return {
    ...choices,
    received,
    setReceived: (isReceived: boolean) => choices.setReceivedPaise(isReceived ? duePaise : null),
    online,
    customer,
    namedCustomer,
    needs,
    unsavedBuyer,
    duePaise,
    bill: bill?.bill ?? null,
    billNumber,
    qrWay,
    changePaise,
    problem,
    blocked,
    creditStop,
    onAccountPaise,
    unusedPaise,
    advance,
    busy: doing !== null,
    saving: doing === 'saving',
    asksForQr,
    showsQr,
    canPress: asksForQr ? canStart : showsQr ? doing === null : canStart && isPaid,
    press: () => void run(asksForQr ? showQr : settle),
  }
}

export type Payment = ReturnType<typeof usePayment>
