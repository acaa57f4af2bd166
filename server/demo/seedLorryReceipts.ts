/*
 * Writes demo lorry receipts for a transport shop. It looks up one sender and one receiver, adds a
 * Surat branch, and turns each row of the load table into a receipt dated some days back from
 * today in India. Rows that are past booking are then moved on to their status. The branch comes
 * first because a receipt bound for Surat needs its id.
 */
import { indiaDay } from '#/billing/indiaDay'
import { freightPayers } from '#/desks/transport/rules/freightPayers'
import type { LrStatus } from '#/desks/transport/rules/lorryReceipt'
import { businessOf } from '../core/business/business'
import { contacts } from '../core/parties/parties'
import { addBranch } from '../core/transport/branches'
import { type ReceiptInput, writeReceipt } from '../core/transport/lorryReceipts'
import { moveReceipt } from '../core/transport/moveReceipt'
import type { Shop } from '../frame/shop'

const DAY_MS = 86_400_000

type Load = [
  daysAgo: number,
  status: LrStatus,
  from: string,
  to: string,
  goods: string,
  freightRupees: number,
  more: Partial<ReceiptInput>,
]

const TRUCK = { vehicleNo: 'GJ 23 AT 4410', driverName: 'Ramesh Vaghela' }
const TEMPO = { vehicleNo: 'GJ 23 Y 1187', driverName: 'Yusuf Vohra' }

/** A few days of a transporter in Anand; the oldest is late. */
const LOADS: readonly Load[] = [
  [12, 'IN_TRANSIT', 'Anand', 'Indore', 'Masala, 60 cartons', 9200, { packages: 60, ...TEMPO }],
  [5, 'DELIVERED', 'Anand', 'Surat', 'Rice, 80 bags', 7800, { packages: 80, weightKg: '4000' }],
  [
    ...([4, 'DELIVERED', 'Nadiad', 'Mumbai', 'Tea, 45 cartons', 14500] as const),
    { packages: 45, paymentBasis: 'TO_PAY', declaredValuePaise: 1_80_000_00 },
  ],
  [
    ...([1, 'IN_TRANSIT', 'Anand', 'Pune', 'Wheat flour, 120 bags', 16800] as const),
    { ...TRUCK, packages: 120, weightKg: '6000', consignorInvoiceValuePaise: 2_10_000_00 },
  ],
  [
    ...([0, 'BOOKED', 'Anand', 'Ahmedabad', 'Kitchen goods, 18 boxes', 3200] as const),
    { ...TEMPO, packages: 18, paymentBasis: 'PAID', paidAtBookingMode: 'CASH' },
  ],
  [
    ...([0, 'BOOKED', 'Vadodara', 'Pune', 'Paper, 30 bundles', 8400] as const),
    { ...TRUCK, packages: 30, loadingPaise: 600_00, ewayBillNo: '351008824410' },
  ],
]

export function seedLorryReceipts(shop: Shop): void {
  if (businessOf(shop).industryType !== 'transport') return
  const party = (displayName: string) => contacts(shop).first({ displayName })?.id ?? ''
  const [sender, receiver] = [party('Anand Canteen Services'), party('Indore Snacks House')]
  const branch = addBranch(shop, { name: 'Surat', code: 'SUR', address: 'Ring Road, Surat' })
  for (const [daysAgo, status, fromPlace, toPlace, goodsDescription, rupees, more] of LOADS) {
    // The order of the spreads matters: the default TO_BE_BILLED comes first, then what
    // freightPayers gives for the row's own basis, then the row's extra fields, which override
    // both. The Nadiad to Mumbai row thus ends as TO_PAY. Freight turns from rupees into paise, so
    // 9200 is sent as 920000.
    const { id } = writeReceipt(shop, {
      lrDate: indiaDay(shop.db.now() - daysAgo * DAY_MS),
      consignorContactId: sender,
      consigneeContactId: receiver,
      fromPlace,
      toPlace,
      goodsDescription,
      freightPaise: rupees * 100,
      paymentBasis: 'TO_BE_BILLED',
      ...freightPayers(more.paymentBasis ?? 'TO_BE_BILLED', {}),
      ...more,
      ...(toPlace === 'Surat' && { deliveryBranchId: branch.id }),
    })
    // A row marked BOOKED stays as writeReceipt left it; the others get one move straight to their
    // status.
    if (status !== 'BOOKED') moveReceipt(shop, id, { status })
  }
}
