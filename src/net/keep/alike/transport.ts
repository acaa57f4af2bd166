/*
 * Declares two transport desks, one for courier parcels and one for lorry receipts. Both follow
 * the same plan: start enters a consignment and bills it, then the deeds move one on, enter
 * another and end with a status of DELIVERED. The ids returned by start are used after a dollar
 * sign in the new entries.
 */
import type { Desk } from './desk'

/**
 * A parcel of 900 grams is past the slab of 250 and within the one up to 2000, which has 110
 * rupees. In the deeds, codFeeBps of 150 on 900 rupees is 13.50, below codFeeMinPaise both at 40
 * rupees and at the 45 set there.
 */
const CHART = {
  chart: {
    zones: [
      {
        name: 'North',
        slabs: [
          { upToGrams: 250, ratePaise: 35_00 },
          { upToGrams: 2000, ratePaise: 110_00 },
        ],
        extraStepGrams: 500,
        extraStepPaise: 27_50,
      },
    ],
  },
  commissionBps: 1250,
  codFeeBps: 150,
  codFeeMinPaise: 40_00,
}
const OPEN = '/courier/consignments?page=1&status=open'

export const courier: Desk = {
  trade: 'transport',
  async start({ make, send }) {
    // The chart goes in first, because the consignment names its zone, North.
    await send('PUT /courier/settings', CHART)
    const anand = (await make('/contacts', { displayName: 'Anand Sarees' })).id
    const { id } = await make('/courier/consignments', {
      consignorName: 'Anand Sarees',
      consignorContactId: anand,
      consigneeName: 'Kamla',
      zone: 'North',
      pieces: 1,
      weightGrams: 900,
      codPaise: 0,
    })
    // Only the consignment made here is billed. The one that the deeds enter gets no bill from
    // them, and has 900 rupees as codPaise in place of 0.
    await send('POST /courier/bill', { ids: [id] })
    return { anand }
  },
  reads: [
    '/courier/settings',
    OPEN,
    '/courier/consignments/{id}',
    '/courier/consignments?page=1&status=unbilled',
    '/courier/consignments?page=1&status=cod',
    '/courier/consignments?page=1&status=all',
    '/courier/consignments/{id}',
  ],
  deeds: [
    // Its bill is a draft.
    ['POST /courier/consignments/{id}/status', { status: 'IN_TRANSIT' }, [OPEN]],
    ['PUT /courier/settings', { ...CHART, codFeeMinPaise: 45_00 }],
    [
      'POST /courier/consignments',
      {
        consignorName: 'Anand Sarees',
        consignorContactId: '$anand',
        consigneeName: 'Rupal',
        zone: 'North',
        pieces: 1,
        weightGrams: 900,
        codPaise: 900_00,
      },
    ],
    [
      'POST /courier/consignments/{id}/status',
      { status: 'DELIVERED', receiverName: 'Rupal' },
      [OPEN],
    ],
  ],
  later: ['number'],
}

const RECEIPTS = '/consignment-notes?page=1&limit=100'
/**
 * The two dollar ids are for the deeds; start lays parties over them, since it has the real ids.
 * The PATCH sends all of this again and changes toPlace alone, from Pune to Mumbai.
 */
const GOODS = {
  lrDate: '2026-12-22',
  fromPlace: 'Anand',
  toPlace: 'Pune',
  freightPaise: 12_000_00,
  consignorContactId: '$sender',
  consigneeContactId: '$receiver',
  goodsDescription: '40 bags cement',
  paymentBasis: 'TO_BE_BILLED',
  billTo: 'CONSIGNOR',
  gstPaidBy: 'CONSIGNOR',
}

export const lorryReceipts: Desk = {
  trade: 'transport',
  async start({ make, send }) {
    // Sender and receiver differ in name only; phone and state code are the same for both.
    const party = async (displayName: string) =>
      (await make('/contacts', { displayName, phone: '9825012345', stateCode: '24' })).id
    // The awaits stand inside the list, so the receiver is made after the sender is there.
    const [sender, receiver] = [await party('Shree Cement'), await party('Patel Traders')]
    const parties = { consignorContactId: sender, consigneeContactId: receiver }
    const { id } = await make('/consignment-notes', { ...GOODS, ...parties })
    await send('POST /consignment-notes/freight-bill', { ids: [id] })
    return { sender, receiver }
  },
  reads: [
    RECEIPTS,
    '/consignment-notes/{id}',
    '/consignment-notes?status=BOOKED&page=1&limit=100',
    '/consignment-notes?status=IN_TRANSIT&page=1&limit=100',
    '/consignment-notes?status=DELIVERED&page=1&limit=100',
    '/consignment-notes?status=unbilled&page=1&limit=100',
  ],
  deeds: [
    // Its freight bill is a draft.
    ['POST /consignment-notes/{id}/status', { status: 'IN_TRANSIT', at: '2026-12-22' }, [RECEIPTS]],
    ['POST /consignment-notes', { ...GOODS, vehicleNo: 'GJ01AB1234', loadingPaise: 200_00 }],
    ['PATCH /consignment-notes/{id}', { ...GOODS, toPlace: 'Mumbai' }, [RECEIPTS]],
    ['POST /consignment-notes/{id}/status', { status: 'IN_TRANSIT', at: '2026-12-22' }, [RECEIPTS]],
    [
      'POST /consignment-notes/{id}/status',
      { status: 'DELIVERED', at: '2026-12-22', receivedBy: 'Ravi' },
      [RECEIPTS],
    ],
  ],
  later: ['number', 'billedPaise'],
}
