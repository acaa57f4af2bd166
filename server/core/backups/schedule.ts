/*
 * Keeps one backup schedule per shop, stored under the shop's id, and makes the backup once its
 * time has come. backUpWhenDue compares the stored nextRunAt with the clock, then either e-mails
 * the copy through send or sets devicePending, which stays until deviceHasSaved or a later e-mail
 * clears it. saveSchedule works out nextRunAt anew on each save; toldSchedule shows the address
 * and the pending flag only to those who may edit.
 */
import { FIRST_TIMES, nextRunAt, type ScheduleTimes } from '#/settings/data/backup/rules/schedule'
import { markIn } from '#/settings/data/rules/backup'
import { businessOf } from '../business/business'
import { folders } from './folders'
import { deliver } from '../alerts/outbox'
import { emailVerified, type User } from '../signIn/users'
import type { Shop } from '../../frame/shop'
import { backupFile } from './backupFile'
import { keepNewest } from './keepNewest'
import { tellScheduled } from './tellScheduled'

interface Schedule extends ScheduleTimes {
  nextRunAt: string | null
  lastRunAt: string | null
  lastStatus: 'EMAILED' | 'READY_FOR_DEVICE' | 'FAILED' | null
  lastError: string | null
  /** The phone keeps the copy: nobody has an e-mail address for it. */
  devicePending: boolean
}

const START: Schedule = {
  ...FIRST_TIMES,
  nextRunAt: null,
  lastRunAt: null,
  lastStatus: null,
  lastError: null,
  devicePending: false,
}

const schedules = (shop: Shop) => shop.records<Schedule>('backupSchedule')

/** It holds all customers of the shop, so it goes to nobody but an owner. */
function ownersEmail(shop: Shop): string | null {
  const owners = shop.rows<User>(
    `SELECT users.* FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business AND role = 'owner' ORDER BY members.rowid`,
  )
  // If the first owner's address is unverified and the second's is verified, the second gets it;
  // with none, null makes the copy wait for a phone.
  return owners.find((owner) => emailVerified(shop.db, owner))?.email ?? null
}

export function toldSchedule(shop: Shop, canEdit: boolean) {
  const { enabled, frequency, dayOfWeek, dayOfMonth, hour, ...runs } =
    schedules(shop).find(shop.id) ?? START
  const emailTo = ownersEmail(shop)
  return {
    enabled,
    frequency,
    dayOfWeek,
    dayOfMonth,
    hour,
    canEdit,
    delivery: emailTo ? 'EMAIL' : 'DEVICE',
    emailTo: canEdit ? emailTo : null,
    nextRunAt: runs.nextRunAt,
    lastRunAt: runs.lastRunAt,
    lastStatus: runs.lastStatus,
    lastError: runs.lastError,
    devicePending: canEdit && runs.devicePending,
  }
}

const runAfter = (times: ScheduleTimes, now: number): string | null =>
  times.enabled ? new Date(nextRunAt(times, now)).toISOString() : null

export function saveSchedule(shop: Shop, chosen: Partial<ScheduleTimes>): void {
  // Changing only the hour still needs the stored frequency and day to work out the next run.
  const times = { ...(schedules(shop).find(shop.id) ?? START), ...chosen }
  const next = { ...chosen, nextRunAt: runAfter(times, shop.db.now()) }
  schedules(shop).put(shop.id, next, START)
}

export const deviceHasSaved = (shop: Shop): unknown =>
  schedules(shop).put(shop.id, { devicePending: false }, START)

function send(shop: Shop, email: string): Partial<Schedule> {
  try {
    const { name, bytes } = backupFile(shop)
    const folder = `outbox/${email}`
    folders().write(folder, name, bytes, shop.db.now())
    // The folder is named by address, so an owner of two shops has both in it: the mark tells
    // their copies apart.
    keepNewest(folder, (one) => markIn(one) === markIn(name))
    const { tradeName, legalName } = businessOf(shop)
    deliver(email, `The backup of ${tradeName ?? legalName} is attached: ${name}`)
    tellScheduled(shop)
    // What still waited for a phone is older than this one.
    return { lastStatus: 'EMAILED', lastError: null, devicePending: false }
  } catch (failure) {
    console.error(`The backup of shop ${shop.id} was not sent`, failure)
    // devicePending is left out, so a copy that still waits for a phone goes on waiting.
    return { lastStatus: 'FAILED', lastError: 'The e-mail could not be sent.' }
  }
}

/** Also when the server was off at that time: then it is made up once. */
export function backUpWhenDue(shop: Shop): void {
  const schedule = schedules(shop).find(shop.id)
  const now = shop.db.now()
  if (!schedule?.enabled || !schedule.nextRunAt || Date.parse(schedule.nextRunAt) > now) return
  const email = ownersEmail(shop)
  // The next time counts from now, not from the missed one, so three missed days give one backup.
  // A failed run moves it on as well, and is not tried again before then.
  schedules(shop).change(shop.id, {
    lastRunAt: new Date(now).toISOString(),
    nextRunAt: runAfter(schedule, now),
    ...(email
      ? send(shop, email)
      : { lastStatus: 'READY_FOR_DEVICE', lastError: null, devicePending: true }),
  })
}
