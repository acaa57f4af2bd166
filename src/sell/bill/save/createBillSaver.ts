import { rupeesToPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import type { Invoice } from '../../../store/records/Invoice'
import { createLocalInvoice, updateLocalInvoice } from '../../../store/writes/bills'
import type { LocalBillInput, LocalLine } from '../../../store/writes/localBill'
import { recordCashPayment } from '../../../store/writes/payments'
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

/** The bill is the same whatever is paid on it. */
function isSameBill(one: BillDraft, other: BillDraft): boolean {
  const { isPaidNow: _a, paid: _b, photo: _c, slabsSeen: _d, ...fields } = one
  return Object.entries(fields).every(([field, value]) => value === other[field as keyof BillDraft])
}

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
 * Writes the bill, then what was paid, then the prescription. When a later step fails, pressing Save
 * again goes on from there: a second bill would charge the customer twice.
 */
export function createBillSaver(photos: PhotoKeep | null) {
  let written: { bill: Invoice; draft: BillDraft } | null = null
  let paidEntries = 0
  let isPhotoKept = false

  async function write({ draft, lines, input }: BillToSave): Promise<Invoice> {
    const { customer } = draft
    if (!customer) throw new Error(tr('Choose a customer first.'))
    if (written && isSameBill(written.draft, draft)) return written.bill
    const before = written?.bill ?? draft.bill
    const bill = before
      ? await updateLocalInvoice(before, customer, lines, input)
      : await createLocalInvoice(customer, lines, input)
    written = { bill, draft }
    return bill
  }

  return async function save(request: BillToSave): Promise<Invoice> {
    const { draft } = request
    const amounts = amountsOf(draft)
    const photo = draft.bill === null && !isPhotoKept ? draft.photo : null
    const unfit = photo && (await photos?.problem(photo))
    if (unfit) throw new Error(tr(unfit))

    const bill = await write(request)
    for (const [i, amount] of amounts.entries()) {
      if (i < paidEntries) continue
      const paise = amount ?? bill.totalPaise
      const source = draft.paid[i]?.source ?? 'CASH'
      if (paise > 0) await recordCashPayment(bill, paise, source)
      paidEntries = i + 1
    }
    const lost = photo && (await photos?.keep(bill.id, photo))
    if (lost) throw new Error(tr(lost))
    isPhotoKept = photo !== null
    return bill
  }
}
