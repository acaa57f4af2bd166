import { rupeesToPaise } from '#/billing/units'
import { openDrawer } from '#/devices/print/openDrawer'
import { tr } from '#/i18n/tr'
import { shiftOfTill } from '#/money/payments/shiftOfTill'
import { randomUuid } from '#/platform/random'
import { eq } from '#/store/clauses'
import { invoices, payments } from '#/store/database'
import type { Invoice } from '#/store/records/Invoice'
import type { Payment } from '#/store/records/Payment'
import { createLocalInvoice, updateLocalInvoice } from '#/store/writes/bills'
import { isDatedBack } from '#/store/writes/giveOfflineNumber'
import type { LocalBillInput, LocalLine } from '#/store/writes/localBill'
import { createPayment, recordCashPayment } from '#/store/writes/payments'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'
import { leftToPayPaise, toPayPaise } from '../rules/paidNow'

/** Where prescriptions wait until their bill has reached the server. Both answer what is wrong. */
export interface PhotoKeep {
  problem: (photo: string) => Promise<string | null>
  keep: (billId: string, photo: string) => Promise<string | null>
}

export interface BillToSave {
  draft: BillDraft
  lines: readonly LocalLine[]
  input: LocalBillInput
  /** What the screen took off for the money that the customer has with the shop. */
  credit: Bill['credit']
}

/** Equal for bills that would be written alike, whatever is paid on them. */
const contentOf = ({ draft, lines, input }: BillToSave): string =>
  JSON.stringify([
    draft.customer?.id,
    lines.map(({ product, service, ...line }) => [product?.id, service?.id, line]),
    input,
  ])

function amountsOf({ bill, isPaidNow, paid }: BillDraft): (number | null)[] {
  if (bill || !isPaidNow) return []
  return paid.map(({ amount }) => {
    if (amount.trim() === '') return paid.length === 1 ? null : 0
    const paise = rupeesToPaise(amount)
    if (paise === null) throw new Error(tr('Check the amount paid now.'))
    return paise
  })
}

/** What is paid with a bill of an earlier day came on that day: it is in no drawer that is open now. */
const takenWith = (bill: Invoice, shift: string | null): [string | null, number?] =>
  isDatedBack(bill) ? [null, bill.invoiceDate] : [shift]

const isCash = ({ source }: Payment): boolean => source === 'CASH'

const leftOf = ({ totalPaise }: Invoice, { input, credit }: BillToSave): number =>
  leftToPayPaise({ toPayPaise: toPayPaise(totalPaise, input.options?.tradeFields), credit })

/** What of a bill has been saved so far. */
interface Saved {
  newId: string
  written: { bill: Invoice; content: string } | null
  paidEntries: number
  isPhotoKept: boolean
}

/** A bill may have been written and then put on hold, since its prescription was refused. */
async function savedBefore(newId: string): Promise<Saved> {
  const [bill] = await invoices.query(eq('id', newId)).fetch()
  const paidEntries = bill ? await payments.query(eq('invoice_id', newId)).count() : 0
  return { newId, written: bill ? { bill, content: '' } : null, paidEntries, isPhotoKept: false }
}

/**
 * Writes the bill together with what was paid, then the prescription. When that fails, pressing Save
 * again goes on from there: a second bill would charge the customer twice.
 */
export function createBillSaver(photos: PhotoKeep | null) {
  let done: Saved = { newId: '', written: null, paidEntries: 0, isPhotoKept: false }

  async function write(
    request: BillToSave,
    amounts: readonly (number | null)[],
    shift: string | null,
  ): Promise<Invoice> {
    const { draft, lines, input } = request
    const { customer } = draft
    if (!customer) throw new Error(tr('Choose a customer first.'))
    const content = contentOf(request)
    if (done.written?.content === content) return done.written.bill
    const before = done.written?.bill ?? draft.bill
    if (before) {
      // Written with an earlier day, which somebody took back before pressing Save again.
      const isOfToday = draft.bill === null && isDatedBack(before)
      const dated = isOfToday ? { invoiceDate: Date.now(), ...input } : input
      const bill = await updateLocalInvoice(before, customer, lines, dated)
      done.written = { bill, content }
      return bill
    }
    const taken: Payment[] = []
    const alongside = (bill: Invoice) => {
      for (const [i, amount] of amounts.entries()) {
        const paise = amount ?? leftOf(bill, request)
        const way = draft.paid[i]?.source
        if (paise > 0) taken.push(createPayment(bill, paise, way, ...takenWith(bill, shift)))
      }
    }
    const id = draft.newId || randomUuid()
    const bill = await createLocalInvoice(customer, lines, { ...input, id, alongside })
    done.written = { bill, content }
    done.paidEntries = amounts.length
    if (taken.some(isCash) && !isDatedBack(bill)) openDrawer()
    return bill
  }

  return async function save(request: BillToSave): Promise<Invoice> {
    const { draft } = request
    // Another bill than the one before, which was put on hold or given up.
    if (draft.newId !== done.newId) done = await savedBefore(draft.newId)
    const amounts = amountsOf(draft)
    const photo = draft.bill === null && !done.isPhotoKept ? draft.photo : null
    const unfit = photo && (await photos?.problem(photo))
    if (unfit) throw new Error(tr(unfit))

    const shift = await shiftOfTill()
    const bill = await write(request, amounts, shift)
    // Entries that were added before Save was pressed again.
    for (const [i, amount] of amounts.entries()) {
      if (i < done.paidEntries) continue
      const paise = amount ?? leftOf(bill, request)
      const source = draft.paid[i]?.source
      if (paise > 0) {
        const taken = await recordCashPayment(bill, paise, source, ...takenWith(bill, shift))
        if (isCash(taken) && !isDatedBack(bill)) openDrawer()
      }
      done.paidEntries = i + 1
    }
    const lost = photo && (await photos?.keep(bill.id, photo))
    if (lost) throw new Error(tr(lost))
    done.isPhotoKept = photo !== null
    return bill
  }
}
