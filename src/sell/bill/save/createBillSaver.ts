import { rupeesToPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import { randomUuid } from '../../../platform/random'
import type { Invoice } from '../../../store/records/Invoice'
import { createLocalInvoice, updateLocalInvoice } from '../../../store/writes/bills'
import type { LocalBillInput, LocalLine } from '../../../store/writes/localBill'
import { createPayment, recordCashPayment } from '../../../store/writes/payments'
import type { BillDraft } from '../draft/BillDraft'

/** Where prescriptions wait until their bill has reached the server. Both answer what is wrong. */
export interface PhotoKeep {
  problem: (photo: string) => Promise<string | null>
  keep: (billId: string, photo: string) => Promise<string | null>
}

export interface BillToSave {
  draft: BillDraft
  lines: readonly LocalLine[]
  input: LocalBillInput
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

/**
 * Writes the bill together with what was paid, then the prescription. When that fails, pressing Save
 * again goes on from there: a second bill would charge the customer twice. A new bill gets the given id.
 */
export function createBillSaver(photos: PhotoKeep | null, id: string = randomUuid()) {
  let written: { bill: Invoice; content: string } | null = null
  let paidEntries = 0
  let isPhotoKept = false

  async function write(request: BillToSave, amounts: readonly (number | null)[]): Promise<Invoice> {
    const { draft, lines, input } = request
    const { customer } = draft
    if (!customer) throw new Error(tr('Choose a customer first.'))
    const content = contentOf(request)
    if (written?.content === content) return written.bill
    const before = written?.bill ?? draft.bill
    if (before) {
      const bill = await updateLocalInvoice(before, customer, lines, input)
      written = { bill, content }
      return bill
    }
    const alongside = (bill: Invoice) => {
      for (const [i, amount] of amounts.entries()) {
        const paise = amount ?? bill.totalPaise
        if (paise > 0) createPayment(bill, paise, draft.paid[i]?.source)
      }
    }
    const bill = await createLocalInvoice(customer, lines, { ...input, id, alongside })
    written = { bill, content }
    paidEntries = amounts.length
    return bill
  }

  return async function save(request: BillToSave): Promise<Invoice> {
    const { draft } = request
    const amounts = amountsOf(draft)
    const photo = draft.bill === null && !isPhotoKept ? draft.photo : null
    const unfit = photo && (await photos?.problem(photo))
    if (unfit) throw new Error(tr(unfit))

    const bill = await write(request, amounts)
    // Entries that were added before Save was pressed again.
    for (const [i, amount] of amounts.entries()) {
      if (i < paidEntries) continue
      const paise = amount ?? bill.totalPaise
      if (paise > 0) await recordCashPayment(bill, paise, draft.paid[i]?.source)
      paidEntries = i + 1
    }
    const lost = photo && (await photos?.keep(bill.id, photo))
    if (lost) throw new Error(tr(lost))
    isPhotoKept = photo !== null
    return bill
  }
}
