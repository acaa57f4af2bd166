/*
 * Works out what each mandi write does to the lists kept on the device. The kept lists at the top
 * say where rows live and which query a row fits; the helpers work out new figures; the map at the
 * end ties each route to the rows it adds or changes. Sales, lots, pattis and farmers share sums,
 * so one write often has to touch two lists. Quantities are reckoned as milli numbers and written
 * back as text, and money stays in paise.
 */
import { lineSubtotalPaise } from '#/billing/units'
import { adds, changes, deskKeep, does, keptList, type Written } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import type { MandiLot, MandiLotBody } from '../types/lots'
import type {
  FarmerKhataEntry,
  FarmerPayBody,
  MandiFarmer,
  MandiPatti,
  PattiRow,
} from '../types/pattis'
import type { MandiSale, MandiSaleBody } from '../types/sales'
import { ratePerUnit } from './calledRate'
import { canSellLot, lotLabel, lotStepOf } from './lotRules'
import { milliText, qtyMilli } from './quantities'
import { bardanaMilli } from './tare'

/**
 * These two words are questions about a lot and not statuses it can have.
 */
const TO_DO: Readonly<Record<string, (lot: MandiLot) => boolean>> = {
  open: ({ status }) => canSellLot(status),
  unsettled: ({ status }) => status === 'SOLD',
}

/** One lot alone tells its sales, too. */
const lots = keptList<MandiLot>({
  route: '/mandi/lots',
  givesAll: true,
  // A list tells how many sales there are, and not which.
  pageOf: (lot) => (lot.sales === 0 ? { ...lot, salesList: [] } : lot),
  also: ['/mandi/farmers/{id}'],
  // The ?? matters: a lot that fails "open" or "unsettled" gives false, and that answer stands.
  // Only a status without an entry above is compared with the lot's own. With || a false would go
  // on to be compared as if "unsettled" were a status.
  fits: (lot, { day, contactId, status = '', search }) =>
    isAsked(day, lot.arrivalDate) &&
    isAsked(contactId, lot.contactId) &&
    (TO_DO[status]?.(lot) ?? isAsked(status, lot.status)) &&
    hasWords(search, lot.farmerName, lot.farmerVillage, lot.produce, lot.vehicleNo, lot.label),
  // True for the two to-do lists alone; any other status, or none, gives false.
  newLast: ({ status = '' }) => status in TO_DO,
})

/**
 * Cancelled is looked at first, so a cancelled sale is not counted as billed even if it still
 * carries an invoice.
 */
const saleState = ({ status, invoice }: MandiSale): string =>
  status === 'CANCELLED' ? 'cancelled' : invoice ? 'billed' : 'unbilled'

const sales = keptList<MandiSale>({
  route: '/mandi/sales',
  givesAll: true,
  also: ['/mandi/lots/{id}'],
  // The status asked for is the derived word, not the status field of the sale.
  fits: (sale, { day, status }) => isAsked(day, sale.saleDate) && isAsked(status, saleState(sale)),
})

/**
 * One paisa still owed makes a patti due; at 0 or below it is paid.
 */
const pattiState = ({ status, duePaise }: PattiRow): string =>
  status === 'CANCELLED' ? 'cancelled' : duePaise > 0 ? 'due' : 'paid'

const pattis = keptList<MandiPatti>({
  route: '/mandi/pattis',
  givesAll: true,
  also: ['/mandi/farmers/{id}'],
  fits: (patti, { status }) => isAsked(status, pattiState(patti)),
})

/** Only one farmer at a time is read. */
const farmers = keptList<MandiFarmer>({ route: '/mandi/farmers', fits: () => true })

/** What was typed of a lot, as the server tells it. */
function lotTold({ body, known }: Written<MandiLotBody>) {
  // Serves a new lot and an edited one alike. All of the quantity and bags is set as left, which
  // suits an edit because canEdit is withdrawn once something is sold. A farmer or produce that is
  // not known here leaves its keys out, so the name already on the lot, or the blank of a new one,
  // stays. A bag count of 0 becomes null in bagsLeft, meaning that bags are not tracked down by
  // later sales.
  const { contactId, productId, bags, netQty, tarePerBagGm } = body
  const [farmer, produce] = [known(contactId), known(productId)]
  const bardana = tarePerBagGm ? bardanaMilli(bags, tarePerBagGm, produce?.unit ?? '') : null
  return {
    contactId,
    productId,
    ...(farmer && { farmerName: farmer.name }),
    ...(produce && { produce: produce.name, unit: produce.unit ?? '' }),
    bags,
    bagsLeft: bags || null,
    netQty,
    leftQty: netQty,
    grossQty: body.grossQty || null,
    tarePerBagGm,
    bardanaQty: bardana === null ? null : milliText(bardana),
    moisturePct: body.moisturePct || null,
    sampleCut: body.sampleCut || null,
    grade: body.grade || null,
    notes: body.notes || null,
    vehicleNo: body.vehicleNo || null,
    vehicleId: body.vehicleId || null,
    driverName: body.driverName || null,
    driverPhone: body.driverPhone || null,
  }
}

/**
 * The amounts carry a sign: above zero for a sale, below zero when one is taken back.
 */
interface Part {
  milli: number
  bags: number
  paise: number
}

/** A lot after something more was sold of it, or, below zero, was not sold after all. */
function afterSale(lot: MandiLot, { milli, bags, paise }: Part): Partial<MandiLot> {
  // With 5000 left and 0 sold, a sale of 2000 gives 2000 sold and 3000 left; the same part with a
  // minus sign leads back to 0 and 5000. A sale of 6000 gives 6000 sold and holds what is left at
  // 0. The sign of the quantity moves the number of sales by one up or down, and a quantity of 0
  // leaves it as it was.
  const soldMilli = (qtyMilli(lot.soldQty) ?? 0) + milli
  const left = Math.max(0, (qtyMilli(lot.leftQty) ?? 0) - milli)
  const status = lotStepOf(soldMilli + left, soldMilli, false, false)
  const isWhole = left === qtyMilli(lot.netQty)
  return {
    soldQty: milliText(soldMilli),
    leftQty: milliText(left),
    bagsLeft: lot.bagsLeft === null ? null : Math.max(0, lot.bagsLeft - bags),
    saleValuePaise: lot.saleValuePaise + paise,
    sales: lot.sales + Math.sign(milli),
    status,
    canSell: canSellLot(status),
    canReturn: status === 'PART_SOLD',
    // The weights of a lot of which something went home, or stayed as a lot of its own, are not changed any more.
    canEdit: status === 'ARRIVED' && isWhole,
    canCancel: status === 'ARRIVED',
  }
}

/**
 * Gives null when no rate per unit can be worked out, and the caller then changes nothing. A rate
 * without a unit counts as one for the lot's own unit.
 */
function soldOf(lot: MandiLot, write: Written<MandiSaleBody>): MandiSale | null {
  const { body, newId, known } = write
  const { bags, rateUnit = 'LOT' } = body
  const milli = qtyMilli(body.quantity) ?? 0
  const sold = { unit: lot.unit, quantityMilli: milli, bags }
  const ratePaise = ratePerUnit({ ratePaise: body.ratePaise, rateUnit }, sold)
  // The server refuses it, too.
  if (typeof ratePaise !== 'number') return null
  // The amount is reckoned from the converted rate. The rate as typed is kept beside it only when
  // it was given for another unit than the lot's.
  return {
    id: newId,
    lotId: lot.id,
    lotNo: lot.lotNo,
    productId: lot.productId,
    produce: lot.produce,
    unit: lot.unit,
    farmerName: lot.farmerName,
    contactId: body.contactId,
    buyerName: known(body.contactId)?.name ?? null,
    quantity: milliText(milli),
    bags,
    ratePaise,
    rateUnit,
    rateTypedPaise: rateUnit === 'LOT' ? null : body.ratePaise,
    amountPaise: lineSubtotalPaise(milli, ratePaise),
    saleDate: body.saleDate || write.day,
    status: 'SOLD',
    invoice: null,
    // A rate is put right on the server alone.
    canEditRate: false,
    canCancel: true,
  }
}

/**
 * With times at -1, a sale of 50 bags for 90,000 paise becomes -50 bags and -90,000 paise, which
 * afterSale simply adds or takes off.
 */
const partOf = ({ quantity, bags, amountPaise }: MandiSale, times: 1 | -1): Part => ({
  milli: times * (qtyMilli(quantity) ?? 0),
  bags: times * bags,
  paise: times * amountPaise,
})

/** The latest entry stands first. */
function withEntry(
  khata: MandiFarmer['khata'],
  entry: Pick<FarmerKhataEntry, 'kind' | 'date' | 'ref'>,
  paidPaise: number,
): MandiFarmer['khata'] {
  // A farmer whose khata is not there keeps it so, as there is no balance to start from. Otherwise
  // a balance of 500 with 200 paid gives an entry of -200 and a balance of 300; the older entries
  // keep the balances they had.
  if (!khata) return khata
  const balancePaise = khata.balancePaise - paidPaise
  const newest = { ...entry, amountPaise: -paidPaise, balancePaise }
  return { balancePaise, entries: [newest, ...khata.entries] }
}

/**
 * Takes the page size first and returns a function that makes a fresh empty page.
 */
const nothingYet = (limit: number) => () => ({
  items: [],
  pagination: { page: 1, limit, total: 0, totalPages: 0 },
})

export const mandi = deskKeep(
  ['/mandi'],
  {
    'POST /mandi/lots': does<MandiLotBody>((write) =>
      adds(lots, {
        farmerName: null,
        farmerVillage: null,
        produce: '',
        unit: '',
        ...lotTold(write),
        // The server counts them.
        lotNo: 0,
        label: lotLabel(0),
        arrivalDate: write.body.arrivalDate || write.day,
        soldQty: '0',
        status: 'ARRIVED',
        sales: 0,
        saleValuePaise: 0,
        pattiId: null,
        pattiNumber: null,
        carriedFromLotId: null,
        returnedQty: null,
        returnReason: null,
        photoCount: 0,
        canEdit: true,
        canSell: true,
        canCancel: true,
        canReturn: false,
        salesList: [],
      }),
    ),
    'PATCH /mandi/lots/{id}': does<MandiLotBody>((write) =>
      changes(lots, write.id, lotTold(write)),
    ),
    'POST /mandi/lots/{id}/cancel': does(({ id }) =>
      changes(lots, id, {
        status: 'CANCELLED',
        leftQty: '0',
        canSell: false,
        canEdit: false,
        canCancel: false,
      }),
    ),
    'POST /mandi/lots/{id}/sales': does<MandiSaleBody>((write) => {
      // The sale needs the lot for its produce, unit and farmer, so without a kept lot there is no
      // effect at all. The lot's sums are taken from the row as it stands when the change is made,
      // and the list of sales grows only where the lot has one.
      const lot = write.find(lots, write.id)
      const sale = lot && soldOf(lot, write)
      if (!sale) return []
      return [
        adds(sales, sale),
        changes(lots, write.id, (now) => ({
          ...afterSale(now, partOf(sale, 1)),
          ...(now.salesList && { salesList: [...now.salesList, sale] }),
        })),
      ]
    }),
    'POST /mandi/sales/{id}/cancel': does(({ id, find }) => {
      // The kept sale tells which lot gets its quantity, bags and value back.
      const sale = find(sales, id)
      // A draft bill lets it go.
      const gone = {
        status: 'CANCELLED',
        invoice: null,
        canEditRate: false,
        canCancel: false,
      } as const
      // Without the kept sale neither its lot nor its amounts are known, so only the cancelling
      // itself is recorded.
      const cancelled = changes(sales, id, gone)
      if (!sale) return cancelled
      return [
        cancelled,
        changes(lots, sale.lotId, (now) => ({
          ...afterSale(now, partOf(sale, -1)),
          ...(now.salesList && {
            salesList: now.salesList.map((one) => (one.id === id ? { ...one, ...gone } : one)),
          }),
        })),
      ]
    }),
    'POST /mandi/pattis/{id}/pay': does<FarmerPayBody>(({ id, newId, body, find }) => {
      // With 1000 due, paying 400 leaves 600 and canPay stays true; paying 1000 leaves 0 and 1000
      // > 1000 makes it false. After a payment the patti can no longer be cancelled. The farmer is
      // found through the patti, so his due and khata move only if that patti is kept.
      const { amountPaise, source, paidOn } = body
      const patti = find(pattis, id)
      return [
        changes(pattis, id, ({ paidPaise, duePaise, payments }) => ({
          paidPaise: paidPaise + amountPaise,
          duePaise: duePaise - amountPaise,
          canPay: duePaise > amountPaise,
          canCancel: false,
          ...(payments && {
            payments: [...payments, { id: newId, amountPaise, source, paidOn, voided: false }],
          }),
        })),
        ...(patti
          ? [
              changes(farmers, patti.contactId, ({ duePaise, khata }) => ({
                duePaise: duePaise - amountPaise,
                khata: withEntry(
                  khata,
                  { kind: 'PAYMENT', date: paidOn, ref: patti.number },
                  amountPaise,
                ),
              })),
            ]
          : []),
      ]
    }),
    'POST /mandi/farmers/{id}/advance': does<FarmerPayBody>(({ id, newId, body }) => {
      // An advance raises the three advance sums and leaves the farmer's due alone. In the khata
      // it lowers the balance just as a payment does, and the newest advance stands first.
      const { amountPaise, paidOn: givenOn, notes = null } = body
      const advance = { id: newId, amountPaise, givenOn, reference: '', notes }
      return changes(farmers, id, (now) => ({
        advanceGivenPaise: now.advanceGivenPaise + amountPaise,
        advanceLeftPaise: now.advanceLeftPaise + amountPaise,
        toRecoverPaise: now.toRecoverPaise + amountPaise,
        advances: [advance, ...now.advances],
        khata: withEntry(now.khata, { kind: 'ADVANCE', date: givenOn, ref: null }, amountPaise),
      }))
    }),
  },
  { begins: { '/mandi/lots': nothingYet(50), '/mandi/sales': nothingYet(100) } },
)
