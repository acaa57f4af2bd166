/*
 * Tells the keep layer how each pharmacy write alters lists that were already read. Doctors and
 * fridge readings are added or changed in their lists, and ticking a batch rewrites its
 * short-expiry flags within the near-expiry answer.
 */
import { indiaDay } from '#/billing/indiaDay'
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { isShortExpiry } from '#/sell/till/rules/batches'
import type { DoctorOnList } from '../../client'
import type { ExpiringFromSupplier, FridgeReading, NewFridgeReading } from '../client'
import { fridgeState } from './fridge'

type Doctor = DoctorOnList & { id: string }

/**
 * This list is not filtered, so each doctor fits.
 */
const doctors = keptList<Doctor>({ route: '/pharmacy/doctors', fits: () => true })

/**
 * Days are compared as text and both ends count. A missing start is '', which sorts before every
 * day; a missing end sets no limit.
 */
const isWithin = (readAt: string, { from = '', to }: Readonly<Partial<Record<string, string>>>) => {
  const day = indiaDay(readAt)
  return day >= from && (!to || day <= to)
}

const readings = keptList<FridgeReading>({
  route: '/pharmacy/fridge-log',
  fits: ({ readAt }, days) => isWithin(readAt, days),
})

export const pharmacy = deskKeep(['/pharmacy'], {
  'POST /pharmacy/doctor-master': does<Omit<Doctor, 'id'>>(({ body }) =>
    adds(doctors, { ...body, source: 'master', bills: 0 }),
  ),
  'PATCH /pharmacy/doctor-master/{id}': does<Partial<Doctor>>(({ id, body }) =>
    changes(doctors, id, body),
  ),
  'POST /pharmacy/fridge-log': does<NewFridgeReading>(({ body }) => {
    // The state is worked out here because the sent body has none. A reading of 85 tenths is
    // TOO_WARM, so it joins the list and raises out by one, but only where its day is within the
    // range asked for.
    const state = fridgeState(body.tempTenths)
    return [
      adds(readings, { ...body, state }),
      rewrites<{ out: number }>('/pharmacy/fridge-log', ({ out }, days) => ({
        out: out + (state !== 'OK' && isWithin(body.readAt, days) ? 1 : 0),
      })),
    ]
  }),
  'PUT /pharmacy/batches/{id}/short-expiry': does<{ on: boolean }>(({ id, at, body: { on } }) =>
    rewrites<{ items: readonly ExpiringFromSupplier[] }>('/pharmacy/near-expiry', ({ items }) => ({
      items: items.map((supplier) => ({
        ...supplier,
        batches: supplier.batches.map((batch) =>
          batch.batchId === id
            ? {
                ...batch,
                shortExpiryTicked: on,
                shortExpiry: isShortExpiry({ expDate: batch.expDate, shortExpiry: on }, at),
              }
            : batch,
        ),
      })),
    })),
  ),
})
