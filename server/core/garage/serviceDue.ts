import { nextServiceDayOf, nextServiceKmOf } from '#/desks/jobs/garage/rules/nextService'
import { isJobOpen } from '#/desks/jobs/rules/jobSteps'
import type { ServiceDueReply, ServiceDueRow } from '#/desks/vehicles/garage/client'
import { indiaDay } from '#/billing/indiaDay'
import { addDays, daysBetween } from '#/billing/lawDays'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { jobs } from '../jobs/jobs'
import { unbilledWork, vehicleJobs } from '../jobs/vehicleJobs'
import { contacts } from '../parties/parties'
import { buyerToday, fieldOf } from '../reports/trade/billFacts'
import { type Visit, visits } from './visits'

interface Reading {
  day: string
  km: number
}

/** How a vehicle that is due was followed up, and what its odometer was said to show. */
export interface FollowUp {
  regNo: string
  invoiceId: string
  status: 'REMINDED' | 'BOOKED' | 'CLEARED'
  remindCount: number
  bookedOn: string | null
  reading: Reading | null
}

export const followUps = (shop: Shop): Records<FollowUp> =>
  shop.records<FollowUp>('serviceFollowUp', 'Vehicle')

/** What a vehicle does a day where nobody knows it. */
const USUAL_KM_A_DAY = 30

/** The day on which a vehicle reaches a reading, at the pace of those that are known. */
function dayAtKm(readings: readonly Reading[], dueAtKm: number): string | null {
  const [first, last] = [readings[0], readings.at(-1)]
  if (!first || !last) return null
  const days = daysBetween(first.day, last.day) ?? 0
  const pace = days > 0 ? (last.km - first.km) / days : 0
  const left = Math.max(0, dueAtKm - last.km)
  return addDays(last.day, Math.ceil(left / (pace > 0 ? pace : USUAL_KM_A_DAY)))
}

type Told = Pick<ServiceDueRow, 'invoiceId' | 'invoiceNumber' | 'jobId' | 'make' | 'model'> &
  Pick<ServiceDueRow, 'customerName' | 'customerPhone'>

/** A time that a vehicle was in the garage, by its bill or by a job that was never billed. */
interface Stay extends Omit<Visit, 'bill'> {
  id: string
  /** What its row says of it, if it set the next service. */
  told: () => Told
}

function staysOf(shop: Shop): Stay[] {
  const billed = visits(shop).map(({ bill, ...visit }): Stay => {
    const told = () => {
      const { customer: customerName, phone: customerPhone } = buyerToday(shop, bill)
      return {
        invoiceId: bill.id,
        invoiceNumber: bill.invoiceNumber,
        customerName,
        customerPhone,
        make: fieldOf(bill, 'vehicleMake') || null,
        model: fieldOf(bill, 'vehicleModel') || null,
      }
    }
    return { ...visit, id: bill.id, told }
  })
  const free = unbilledWork(shop).map((job): Stay => {
    const { id, regNo, kmReading: km = null } = job
    const day = indiaDay(job.deliveredAt)
    const told = () => {
      const owner = contacts(shop.whole).find(job.contactId)
      return {
        invoiceId: id,
        invoiceNumber: job.number,
        jobId: id,
        customerName: owner?.displayName ?? null,
        customerPhone: owner?.phone ?? null,
        make: job.vehicleMake ?? null,
        model: job.itemName,
      }
    }
    const nextOn = nextServiceDayOf(day, job.nextAfterMonths)
    return { id, regNo, day, km, nextOn, nextKm: nextServiceKmOf(km, job.nextAfterKm), told }
  })
  return [...billed, ...free].toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
}

function dueRow(
  all: readonly Stay[],
  mark: FollowUp | undefined,
  today: string,
): ServiceDueRow | null {
  const setter = all.findLast(({ nextOn, nextKm }) => nextOn !== null || nextKm !== null)
  const last = all.at(-1)
  if (!setter || !last) return null
  const { regNo, nextOn, nextKm: dueAtKm } = setter
  const readings = [
    ...all.flatMap(({ day, km }) => (km === null ? [] : { day, km })),
    ...(mark?.reading ? [mark.reading] : []),
  ].toSorted((a, b) => (a.day === b.day ? 0 : a.day < b.day ? -1 : 1))
  const latest = readings.at(-1)
  const kmDay = dueAtKm === null ? null : dayAtKm(readings, dueAtKm)
  const isByKm = kmDay !== null && (nextOn === null || kmDay < nextOn)
  const dueOn = isByKm ? kmDay : nextOn
  // Whoever came again once it was due has had the service.
  if (dueOn === null || (last !== setter && last.day >= dueOn)) return null
  const kmLeft = dueAtKm === null || !latest ? null : dueAtKm - latest.km
  const isReached = isByKm && kmLeft !== null && kmLeft <= 0
  return {
    regNo,
    ...setter.told(),
    dueBy: isByKm ? 'km' : 'date',
    dueOn,
    kmEstimated: isByKm && !isReached,
    dueAtKm,
    lastKm: latest?.km ?? null,
    lastKmDay: latest?.day ?? null,
    kmLeft,
    overdue: isReached || dueOn < today,
    lastVisit: last.day,
    mark:
      mark && mark.status !== 'CLEARED'
        ? { status: mark.status, remindCount: mark.remindCount, bookedOn: mark.bookedOn }
        : null,
  }
}

/**
 * The vehicles whose service is over its day, or comes within so many days: the longest due first. Whoever sees
 * only their own calls their own customers, and nobody whom a colleague has served since.
 */
export function serviceDue(shop: Shop, days: number): ServiceDueReply {
  const { whole } = shop
  const today = indiaDay(shop.db.now())
  const until = addDays(today, days) ?? today
  const marks = followUps(shop).list()
  const inShop = new Set(
    vehicleJobs(whole).flatMap(({ regNo, status }) => (isJobOpen(status) ? (regNo ?? []) : [])),
  )
  const due = [...Map.groupBy(staysOf(whole), ({ regNo }) => regNo)]
    .flatMap(([regNo, all]) => {
      const setter = all.findLast(({ nextOn, nextKm }) => nextOn !== null || nextKm !== null)
      const mark = marks.findLast((one) => one.regNo === regNo && one.invoiceId === setter?.id)
      return dueRow(all, mark, today) ?? []
    })
    .filter(({ dueOn, overdue }) => overdue || dueOn <= until)
    .filter(
      ({ invoiceId, jobId }) =>
        (jobId ? jobs(shop).find(jobId) : bills(shop).find(invoiceId)) !== null,
    )
    .toSorted((a, b) => (a.dueOn < b.dueOn ? -1 : 1))
  const items = due.filter(({ regNo }) => !inShop.has(regNo))
  return { items, hiddenInJob: due.length - items.length }
}
