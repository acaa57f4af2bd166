import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'

interface CourierParcel {
  id: string
  number: string
  status: string
  bookedOn: string
  consignorName: string
  consigneeName: string
  partnerAwb?: string
  codPaise: number
  codCollectedPaise: number
  deliveredAt?: string
  receiverName?: string
  returnReason?: string
  remittance?: object | null
  invoiceId?: string | null
}

const PARCEL_FILTERS: Readonly<Record<string, (parcel: CourierParcel) => boolean>> = {
  open: ({ status }) => status === 'BOOKED' || status === 'IN_TRANSIT',
  unbilled: ({ status, invoiceId }) => status !== 'CANCELLED' && !invoiceId,
  cod: ({ codCollectedPaise, remittance }) => codCollectedPaise > 0 && !remittance,
  all: () => true,
}

const parcels = keptList<CourierParcel>({
  route: '/courier/consignments',
  fits: (parcel, { status = '', search }) =>
    (PARCEL_FILTERS[status]?.(parcel) ?? isAsked(status, parcel.status)) &&
    hasWords(search, parcel.number, parcel.partnerAwb, parcel.consignorName, parcel.consigneeName),
})

/** What a courier's counter does without a signal. */
export const courier = deskKeep(['/courier'], {
  'POST /courier/consignments': does<CourierParcel>(({ body, day }) =>
    adds(parcels, { ...body, number: '', status: 'BOOKED', bookedOn: day, codCollectedPaise: 0 }),
  ),
  'POST /courier/consignments/{id}/status': does<{
    status: string
    receiverName?: string
    reason?: string
  }>(({ id, day, body: { status, receiverName, reason } }) =>
    changes(parcels, id, ({ codPaise }) => ({
      status,
      ...(status === 'DELIVERED' && {
        deliveredAt: day,
        receiverName,
        codCollectedPaise: codPaise,
      }),
      ...(status === 'RETURNED' && { returnReason: reason }),
    })),
  ),
  'PUT /courier/settings': does<object>(({ body }) => rewrites('/courier/settings', body)),
})
