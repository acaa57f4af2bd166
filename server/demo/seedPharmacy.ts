/*
 * Gives a medical shop its patient notes, one purchase with a return, a run of prescription sales
 * and a week of fridge readings. Patients, medicines and the distributor are looked up by name in
 * what the shop already has, and what is not found is skipped. The purchase comes before the
 * sales, so its batches are taken in before the bills are issued. Each sale then goes from draft
 * to issued bill to a cash payment for the full amount.
 */
import { indiaDay } from '#/billing/indiaDay'
import { FRIDGE_MAX_TENTHS } from '#/desks/retail/pharmacy/rules/fridge'
import { createDraft, issueBill } from '../core/bills/bills'
import { products } from '../core/items/items'
import { contacts } from '../core/parties/parties'
import { allocate } from '../core/payments/apply'
import { takePayment } from '../core/payments/take'
import { addReading } from '../core/pharmacy/fridgeLog'
import { addPurchase } from '../core/purchases/bills'
import { pricedPurchase, purchaseInput } from '../core/purchases/price'
import { draftReturn, issueReturn } from '../core/purchases/sendBack'
import { takeIn } from '../core/purchases/takeIn'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

/** What the shop knows of its patients. */
const PATIENTS = [
  [
    'Harish Solanki',
    { patientAge: 63, regularDoctor: 'Dr. Arvind Trivedi', chronicMeds: 'Metformin' },
  ],
  ['Farida Sheikh', { patientAge: 34, allergy: 'Penicillin' }],
  ['Lata Joshi', { patientAge: 71, chronicMeds: 'Metformin, Pantoprazole' }],
] as const

const KULKARNI = { doctorName: 'Dr. Meera Kulkarni', doctorRegNo: 'G-41825' }
const TRIVEDI = { doctorName: 'Dr. Arvind Trivedi', doctorRegNo: 'G-20317' }
/** Known from the shop's bills alone. */
const VORA = { doctorName: 'Dr. Nilesh Vora', doctorRegNo: 'G-33907' }

interface Sale {
  daysAgo: number
  patient: string
  /**
   * Spread into the bill draft, so its keys must be the draft's own field names, as in the
   * constants above.
   */
  doctor: object
  /** Salt, strips, and after how many days the next ones are needed. */
  medicines: readonly (readonly [salt: string, quantity: string, refillDays?: number])[]
}

/**
 * Days ago and refill days together decide who is due: Metformin sold 9 days ago for 7 days ran
 * out 2 days ago, while the Pantoprazole on the same bill lasts 6 more days. Medicines without a
 * third value, such as Tramadol, ask for no refill.
 */
const SALES: readonly Sale[] = [
  { daysAgo: 66, patient: 'Bharat Chauhan', doctor: VORA, medicines: [['Metformin', '2', 30]] },
  {
    daysAgo: 9,
    patient: 'Harish Solanki',
    doctor: TRIVEDI,
    medicines: [
      ['Metformin', '1', 7],
      ['Pantoprazole', '1', 15],
    ],
  },
  { daysAgo: 8, patient: 'Lata Joshi', doctor: TRIVEDI, medicines: [['Metformin', '1', 15]] },
  { daysAgo: 5, patient: 'Farida Sheikh', doctor: KULKARNI, medicines: [['Cetirizine', '1', 7]] },
  { daysAgo: 2, patient: 'Bharat Chauhan', doctor: VORA, medicines: [['Tramadol', '2']] },
  { daysAgo: 1, patient: 'Nisha Trivedi', doctor: KULKARNI, medicines: [['Alprazolam', '1']] },
  {
    daysAgo: 0,
    patient: 'Jignesh Parmar',
    doctor: KULKARNI,
    medicines: [
      ['Amoxicillin', '1'],
      ['Paracetamol', '1'],
    ],
  },
]

/** A fortnight of a medical shop: prescriptions, refills that run out, and strips that went back. */
export function seedPharmacy(shop: Shop): void {
  const all = products(shop).list()
  // Matches the start of the product name, so a name that goes on with a strength is found too.
  // The first match wins, and undefined means that the shop does not keep the medicine.
  const medicineOf = (salt: string) => all.find(({ name }) => name.startsWith(salt))
  const personOf = (displayName: string) => contacts(shop).first({ displayName })
  for (const [name, tradeFields] of PATIENTS) {
    const patient = personOf(name)
    if (patient) contacts(shop).change(patient.id, { tradeFields })
  }
  buy(shop, medicineOf)
  for (const { daysAgo, patient, doctor, medicines } of SALES) {
    const party = personOf(patient)
    // A medicine that the shop does not keep gives an empty list, which flatMap drops, so the rest
    // of the prescription is still sold.
    const lines = medicines.flatMap(([salt, quantity, refillDays]) => {
      const item = medicineOf(salt)
      const priceIncludesTax = item?.priceIncludesTax ?? null
      return item ? { productId: item.id, quantity, refillDays, priceIncludesTax } : []
    })
    // Passes over a sale whose patient is not a contact or of whose medicines none was found.
    if (!party || lines.length === 0) continue
    // The bill and its payment share this moment, so the money counts as received at the time of
    // sale.
    const receivedAt = new Date(shop.db.now() - daysAgo * DAY_MS).toISOString()
    const { id } = createDraft(shop, {
      contactId: party.id,
      invoiceDate: receivedAt,
      patientName: patient,
      ...doctor,
      lines,
      tradeFields: { patientAddress: 'Anand', pharmacistName: 'Hetal Mehta' },
    })
    // The total is taken from the issued bill, so the payment and its allocation settle it in
    // full.
    const { totalPaise: amountPaise } = issueBill(shop, id)
    const money = { source: 'CASH', amountPaise, contactId: party.id, receivedAt } as const
    allocate(shop, takePayment(shop, money).id, [{ invoiceId: id, amountPaise }])
  }
  readFridge(shop)
}

/** A week in tenths of a degree; on one morning somebody had left the door open. */
const FRIDGE = [38, 42, 41, 93, 55, 40, 39]

function readFridge(shop: Shop): void {
  for (const [at, tempTenths] of FRIDGE.entries()) {
    // The last reading is from now and the first from six days ago; the 93, which is 9.3 degrees,
    // falls three days back.
    const readAt = new Date(shop.db.now() - (FRIDGE.length - 1 - at) * DAY_MS).toISOString()
    // Compares with the limit of the fridge rules, so the note follows if that limit is changed.
    const note = tempTenths > FRIDGE_MAX_TENTHS ? { note: 'Door was open' } : {}
    addReading(shop, { tempTenths, readAt, fridgeName: 'Insulin fridge', ...note })
  }
}

/** A distributor's bill with free strips on it, and a return of what was too near its day. */
function buy(shop: Shop, medicineOf: (salt: string) => { id: string; name: string } | undefined) {
  const dayIn = (days: number) => indiaDay(shop.db.now() + days * DAY_MS)
  const distributor = contacts(shop).first({ displayName: 'Khanna Distributors' })
  // Without this distributor there is no purchase and no return, but the sales in seedPharmacy
  // still go on.
  if (!distributor) return
  const tradeFields = { drugLicenceNo: 'MH-20B-114520' }
  contacts(shop).change(distributor.id, { tradeFields })
  // Salt, batch number, days until expiry, cost of a strip in paise, and the scheme text if there
  // is one.
  const lines = (
    [
      ['Alprazolam', 'AZ-2291', 410, 16_00, '10+1'],
      ['Amoxicillin', 'AM-7704', 380, 62_00, null],
      ['Pantoprazole', 'PZ-0318', 24, 84_00, null],
    ] as const
  ).flatMap(([salt, batchNo, days, unitCostPaise, schemeText]) => {
    const item = medicineOf(salt)
    if (!item) return []
    // The free quantity hangs on the scheme: '10+1' gives '1' on top of the ten bought, and null
    // stays null.
    return {
      productId: item.id,
      description: item.name,
      quantity: '10',
      gstRateBps: 500,
      freeQuantity: schemeText && '1',
      schemeText,
      unitCostPaise,
      batchNo,
      batchExpDate: dayIn(days),
    }
  })
  // The input is parsed, then priced, then stored. The bill is dated ten days ago and falls due in
  // twenty.
  const bill = addPurchase(
    shop,
    pricedPurchase(
      shop,
      purchaseInput.parse({
        billDate: dayIn(-10),
        vendorName: distributor.displayName,
        billNumber: 'KD/4471',
        contactId: distributor.id,
        vendorGstin: distributor.gstin,
        dueDate: dayIn(20),
        lines,
      }),
    ),
  )
  // The goods are taken in before any go back, since the return below is drawn from a line of this
  // bill.
  takeIn(shop, bill, { godownId: null, serials: [] })
  // This batch has 24 days left, against 380 and more for the others. Four of its ten strips go
  // back. If the shop keeps no Pantoprazole the line is missing and nothing is returned.
  const near = bill.lines.find(({ batchNo }) => batchNo === 'PZ-0318')
  if (!near) return
  const draft = draftReturn(shop, {
    originalPurchaseBillId: bill.id,
    purchaseBillLineId: near.id,
    quantity: '4',
    reason: 'Near expiry',
  })
  issueReturn(shop, draft.id)
}
