import { bareNumber } from '#/billing/bareNumber'
import type { PaidBy } from '#/desks/kit/rules/paidBy'
import type {
  TransferStage,
  UsedVehicle as SentVehicle,
  UsedVehicleList,
} from '#/desks/vehicles/usedVehicles/client'
import type { NocStage, OpenPaper, SellerId } from '#/desks/vehicles/usedVehicles/rules/papers'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Source } from '../books/voucher'
import { fieldOf } from '../reports/trade/billFacts'
import { piecesInStock } from './books'
import { placeOldItem } from './oldItems'
import { isOfBought, type Resale, resales, salesOf } from './resales'

export interface UsedVehicle {
  chassisNo: string
  regNo: string | null
  engineNo: string | null
  make: string | null
  model: string | null
  colour: string | null
  yearOfMfg: number | null
  kmReading: number | null
  purchasedOn: string
  purchasePaise: number
  source: SentVehicle['source']
  /** Through the bank, if nothing is said. */
  paidBy?: PaidBy
  sellerName: string
  sellerPhone: string | null
  sellerIdKind: SellerId | null
  /** Never more of the number of somebody's identity document. */
  sellerIdLast4: string | null
  itcClaimed: boolean
  rcReceived: boolean
  transferStage: TransferStage
  transferOn: string | null
  nocStage: NocStage
  nocNo: string | null
  loanBank: string | null
  insuranceTill: string | null
  notes: string | null
  /** The account that the seller was paid from. */
  bankAccountId?: string | null
  /** It was handed in for a new one: on that bill it is an old item, and costs what that says. */
  exchanged?: { oldItemId: string; invoiceNumber: string | null } | null
  /** The shift whose drawer paid for it. */
  paidFromShiftId?: string | null
}

export const usedVehicles = (shop: Shop): Records<UsedVehicle> =>
  shop.records<UsedVehicle>('usedVehicle', 'Used vehicle')

/** As `resales` asks for it. */
export const asBought = ({
  id,
  chassisNo: number,
  purchasedOn: day,
  createdAt,
}: Saved<UsedVehicle>) => ({
  id,
  number,
  day,
  createdAt,
})

type Standing = Saved<UsedVehicle> & { sale: Resale | null }

/**
 * The newest first, each with the bill that it was sold on.
 * @param upTo as it was at the end of that day: what came back since was sold then
 */
export function standingVehicles(shop: Shop, upTo?: string): Standing[] {
  const all = usedVehicles(shop).list({ newestFirst: true })
  const sales = resales(shop, all.map(asBought), upTo)
  return all
    .map((vehicle) => ({ ...vehicle, sale: sales.get(vehicle.id) ?? null }))
    .toSorted((a, b) =>
      a.purchasedOn < b.purchasedOn ? 1 : a.purchasedOn > b.purchasedOn ? -1 : 0,
    )
}

export const withChassis = <Vehicle extends Pick<UsedVehicle, 'chassisNo'>>(
  vehicles: readonly Vehicle[],
  chassisNo: string,
): Vehicle[] => vehicles.filter((one) => bareNumber(one.chassisNo) === bareNumber(chassisNo))

/** One car is sold once: for the next buyer's bill it has to have come back. */
export function checkInHand({ whole: shop }: Shop, billId: string, lines: readonly object[]): void {
  const numbers = lines.flatMap((line) => fieldOf(line, 'vChassisNo').toUpperCase() || [])
  if (numbers.length === 0) return
  const all = usedVehicles(shop).list()
  for (const chassisNo of numbers) {
    const bought = withChassis(all, chassisNo)
    if (bought.length === 0) continue
    const sold = salesOf(shop, [chassisNo])(chassisNo).filter(
      (sale) =>
        sale.invoiceId !== billId && bought.some((one) => isOfBought(shop, asBought(one), sale)),
    )
    if (sold.length < bought.length) continue
    refuse(
      409,
      'VEHICLE_SOLD',
      `${chassisNo} is sold already, on bill ${sold.at(-1)?.invoiceNumber}.`,
    )
  }
}

function papersPending({ rcReceived, transferStage, nocStage }: UsedVehicle): OpenPaper[] {
  const open: [OpenPaper, boolean][] = [
    ['RC', !rcReceived],
    ['TRANSFER', transferStage !== 'DONE'],
    ['NOC', nocStage === 'PENDING'],
  ]
  return open.flatMap(([paper, isOpen]) => (isOpen ? paper : []))
}

export const sentVehicle = ({ sale, ...vehicle }: Standing): SentVehicle => ({
  ...vehicle,
  papersPending: papersPending(vehicle),
  status: sale ? 'SOLD' : 'IN_STOCK',
  invoiceNumber: sale?.invoiceNumber ?? null,
  marginPaise: sale && sale.beforeGstPaise - vehicle.purchasePaise,
})

export function summaryOf(all: readonly SentVehicle[]): UsedVehicleList['summary'] {
  const inStock = all.filter(({ status }) => status === 'IN_STOCK')
  return {
    inStock: inStock.length,
    stockValuePaise: inStock.reduce((sum, { purchasePaise }) => sum + purchasePaise, 0),
    papersPending: inStock.filter((vehicle) => vehicle.papersPending.length > 0).length,
    soldMarginPaise: all.reduce((sum, { marginPaise }) => sum + (marginPaise ?? 0), 0),
  }
}

/** A registered dealer writes a tax invoice: that is a purchase bill, and has the money and the GST. */
const isBookedHere = ({ source, exchanged }: UsedVehicle): boolean =>
  source === 'PRIVATE' && !exchanged

export const usedVehicleSource: Source = {
  type: 'second-hand',
  place: (shop, id, bankAccountId) => {
    if (usedVehicles(shop).find(id)) usedVehicles(shop).change(id, { bankAccountId })
    else placeOldItem(shop, id, bankAccountId)
  },
  vouchers: (shop) =>
    usedVehicles(shop)
      .list()
      .filter(isBookedHere)
      .map(({ id, purchasedOn: day, purchasePaise, sellerName, ...vehicle }) => ({
        type: 'second-hand',
        id,
        day,
        number: null,
        contactId: null,
        partyName: sellerName,
        narration: [vehicle.make, vehicle.model, vehicle.regNo ?? vehicle.chassisNo]
          .filter(Boolean)
          .join(' '),
        amountPaise: purchasePaise,
        postings: [
          { account: 'costOfGoods', paise: purchasePaise, day, contactId: null },
          {
            account: 'money',
            mode: vehicle.paidBy ?? 'BANK',
            paise: -purchasePaise,
            bankAccountId: vehicle.bankAccountId,
            day,
            contactId: null,
          },
        ],
      })),
}

export function usedVehiclesAtCost(shop: Shop, day: string): number {
  const all = standingVehicles(shop, day).filter(
    (vehicle) =>
      isBookedHere(vehicle) &&
      vehicle.purchasedOn <= day &&
      !(vehicle.sale && vehicle.sale.day <= day),
  )
  if (all.length === 0) return 0
  const isInStock = piecesInStock(shop, day)
  return all
    .filter((vehicle) => !isInStock(vehicle.chassisNo, vehicle))
    .reduce((sum, { purchasePaise }) => sum + purchasePaise, 0)
}
