/*
 * Books salon appointments, moves them from one status to the next and lists a day with its
 * counts. Ending or moving one reads the stored appointment first and refuses with a 409 where its
 * status does not allow the step. The name of the service is not stored: it is looked up by its id
 * each time an appointment is sent out. A walk-in gets the next token of its day in place of a
 * time.
 */
import { indiaDay } from '#/billing/indiaDay'
import {
  APPT_NEXT,
  APPT_WORD,
  type AppointmentStatus,
  canStartVisit,
  type NewAppointment,
  type SalonAppointment,
  type SalonDay,
} from '#/desks/salon/rules/salon'
import { type RecordRow, type Records, type Saved, saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { services } from '../items/items'
import { contacts } from '../parties/parties'

type Appointment = Omit<SalonAppointment, 'id' | 'serviceName'>

const appointments = (shop: Shop): Records<Appointment> =>
  shop.records<Appointment>('salonAppointment', 'Appointment')

/** Who has a time from a day on that still stands. */
export const expectedFrom = (shop: Shop, day: string): Saved<Appointment>[] =>
  shop.whole
    .rows<RecordRow>(
      `SELECT * FROM records WHERE business_id = :business AND kind = 'salonAppointment'
         AND json_extract(data, '$.day') >= :day`,
      { day },
    )
    .map((row) => saved<Appointment>(row))
    .filter(({ status }) => canStartVisit(status))

/** So long a stylist is taken, as far as anybody knows. */
const SITTING_MINUTES = 30

/**
 * "10:45" becomes 645. A missing part counts as zero, so "9" is 540.
 */
const minutesOf = (time: string): number => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 60 + minutes
}

const onDay = (shop: Shop, day: string): Saved<Appointment>[] =>
  appointments(shop).list({ where: { day } })

/**
 * Two times clash when less than 30 minutes lie between them: 10:00 and 10:29 do, 10:00 and 10:30
 * do not. The case of a stylist's name makes no difference.
 */
function checkFree(shop: Shop, { day, startTime, stylist, confirmClash }: NewAppointment): void {
  if (!startTime || !stylist || confirmClash) return
  const name = stylist.toLowerCase()
  const taken = onDay(shop, day).find(
    (one) =>
      one.startTime !== null &&
      canStartVisit(one.status) &&
      one.stylist?.toLowerCase() === name &&
      Math.abs(minutesOf(one.startTime) - minutesOf(startTime)) < SITTING_MINUTES,
  )
  if (taken) {
    refuse(
      409,
      'APPOINTMENT_CLASH',
      `${stylist} has ${taken.clientName} at ${taken.startTime} already.`,
    )
  }
}

export function addAppointment(shop: Shop, sent: NewAppointment): SalonAppointment {
  const { day, walkIn, startTime = null, contactId = null, serviceItemId = null } = sent
  const client = contactId ? contacts(shop).get(contactId) : null
  if (serviceItemId) services(shop).get(serviceItemId)
  checkFree(shop, sent)
  // Tokens of the whole day count, whatever the status, so the number of a cancelled walk-in is
  // not given out again. After 1 and 3 comes 4, and the first of a day is 1.
  const tokens = onDay(shop, day).map(({ tokenNo }) => tokenNo ?? 0)
  const added = appointments(shop).add({
    day,
    startTime: walkIn ? null : startTime,
    tokenNo: walkIn ? Math.max(0, ...tokens) + 1 : null,
    status: walkIn ? 'WAITING' : 'BOOKED',
    clientName: client?.displayName ?? sent.clientName ?? '',
    contactId,
    phone: sent.phone ?? client?.phone ?? null,
    serviceItemId,
    stylist: sent.stylist ?? null,
  })
  return sentAppointment(shop, added)
}

function sentAppointment(shop: Shop, one: Saved<Appointment>): SalonAppointment {
  const service = one.serviceItemId ? services(shop).find(one.serviceItemId) : null
  return { ...one, serviceName: service?.name ?? null }
}

function refuseMoved({ status }: Appointment): never {
  return refuse(
    409,
    'APPOINTMENT_MOVED',
    `This appointment is changed already: ${APPT_WORD[status]}.`,
  )
}

/** Its visit is saved: two phones would bill it twice. Whoever was served has come, also if it was cancelled. */
export function endAppointment(shop: Shop, id: string): void {
  const one = appointments(shop).get(id)
  if (one.status === 'DONE') refuseMoved(one)
  appointments(shop).change(id, { status: 'DONE' })
}

export function moveAppointment(
  shop: Shop,
  id: string,
  status: AppointmentStatus,
): SalonAppointment {
  const one = appointments(shop).get(id)
  // Asking twice for the same status changes nothing and is not refused, so a repeated tap gets
  // the same answer.
  if (one.status === status) return sentAppointment(shop, one)
  if (!APPT_NEXT[one.status].some(([to]) => to === status)) refuseMoved(one)
  return sentAppointment(shop, appointments(shop).change(id, { status }))
}

/**
 * Without a day it is today's list in India. An appointment without a time sorts as an empty text,
 * before the timed ones, and those keep the order in which they were read.
 */
export function dayList(shop: Shop, asked: string | undefined): SalonDay {
  const items = onDay(shop, asked ?? indiaDay(shop.db.now()))
  const countOf = (status: AppointmentStatus) => items.filter((one) => one.status === status).length
  return {
    items: items
      .toSorted((a, b) => (a.startTime ?? '').localeCompare(b.startTime ?? ''))
      .map((one) => sentAppointment(shop, one)),
    counts: {
      booked: countOf('BOOKED'),
      waiting: countOf('WAITING'),
      inChair: countOf('IN_CHAIR'),
      done: countOf('DONE'),
    },
  }
}
