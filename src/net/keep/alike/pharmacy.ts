/*
 * Declares the desk of a medicine shop: start fills it with a contact, a product kept by batch and
 * one doctor, and the reads and deeds are the requests made on it. $doctor and $batch in the deeds
 * are keys of what start returns.
 */
import type { Desk } from './desk'

const DAY = '2026-12-22'
/**
 * Spread first in each body, so the clinic of the PATCH wins over the null here.
 */
const DOCTOR = { clinic: null, phone: null, commissionBps: null }

export const pharmacy: Desk = {
  trade: 'pharmacy',
  async start({ make, send }) {
    const { id: medico } = await make('/contacts', { displayName: 'Medico', type: 'VENDOR' })
    const { id: productId } = await make('/products', {
      name: 'Insulin',
      drugSchedule: 'H',
      hsnCode: '3004',
      unit: 'TAB',
      sellingPricePaise: 10_00,
      tracksBatches: true,
    })
    const opening = { productId, type: 'OPENING', quantityDelta: '2', batchNo: 'OWN' }
    // The batch expires 68 days after DAY, within the 90 that the near-expiry read asks for.
    await send('POST /stock-movements', { ...opening, expDate: '2027-02-28' })
    // The batch id is taken from this answer, so the stock has to be in before it.
    const { data } = await send<{ items: { batches: { batchId: string }[] }[] }>(
      'GET /pharmacy/near-expiry?days=90',
    )
    const doctor = await make('/pharmacy/doctor-master', {
      ...DOCTOR,
      name: 'Dr. Rao',
      regNo: 'R-7',
    })
    return { medico, doctor: doctor.id, batch: data.items[0]?.batches[0]?.batchId ?? '' }
  },
  reads: [
    '/pharmacy/doctors',
    `/pharmacy/fridge-log?from=${DAY}&to=${DAY}`,
    '/pharmacy/near-expiry?days=90',
  ],
  deeds: [
    ['POST /pharmacy/doctor-master', { ...DOCTOR, name: 'Dr. Shah', regNo: 'G-100' }],
    [
      'PATCH /pharmacy/doctor-master/$doctor',
      { ...DOCTOR, name: 'Dr. Rao', regNo: 'R-7', clinic: 'Civil' },
    ],
    ['POST /pharmacy/fridge-log', { tempTenths: 120, readAt: `${DAY}T05:00:00.000Z` }],
    ['PUT /pharmacy/batches/$batch/short-expiry', { on: true }],
  ],
}
