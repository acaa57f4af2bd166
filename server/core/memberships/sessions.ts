/*
 * Ticks off the sessions of a pack and takes a tick back. Both rewrite the list of sessions on the
 * enrolment record; an undone session stays in it with the time it was voided, and the remaining
 * count is asked of sessionsLeft before a new one is added.
 */
import { randomUUID } from 'node:crypto'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkAction, type Enrolled, enrolments, sessionsLeft, todayIn } from './enrolments'

interface Tick {
  note?: string | null | undefined
  /** A second one on this day is meant. */
  confirmDuplicate?: boolean | undefined
}

/** One of the sessions that a pack includes has been used. */
export function tickSession(
  shop: Shop,
  id: string,
  { note = null, confirmDuplicate = false }: Tick,
): Enrolled {
  const e = enrolments(shop).get(id)
  const usedOn = todayIn(shop)
  // The phone had no signal, and the member was there before the break began.
  const isFrozenSince = shop.hasWaited && e.pausedOn !== null && usedOn <= e.pausedOn
  if (!isFrozenSince) checkAction(shop, e, 'session')
  // Null means that the plan counts no sessions, which is not the same as 0 left, so each has its
  // own refusal.
  const left = sessionsLeft(e)
  if (left === null) refuse(409, 'NO_SESSIONS', 'This plan includes no sessions.')
  else if (left <= 0) refuse(409, 'NO_SESSIONS_LEFT', 'No sessions left: renew the pack for more.')
  // Voided ticks do not count, so a session that was undone can be ticked again without
  // confirming.
  const isSecond = e.sessions.some((one) => one.usedOn === usedOn && !one.voidedAt)
  if (isSecond && !confirmDuplicate) {
    refuse(409, 'SESSION_ALREADY_TODAY', 'A session was already ticked off today.')
  }
  // Carries the current pack number and goes in front, so the newest is first.
  const tick = { id: randomUUID(), usedOn, note, voidedAt: null, pack: e.pack }
  return enrolments(shop).change(id, { sessions: [tick, ...e.sessions] })
}

export function undoSession(shop: Shop, id: string, sessionId: string): Enrolled {
  const { sessions } = enrolments(shop).get(id)
  if (!sessions.some((one) => one.id === sessionId)) {
    refuse(404, 'NOT_FOUND', 'Session not found')
  }
  // Only a session not yet voided gets this time; undoing it twice keeps the first.
  const voidedAt = new Date(shop.madeAt()).toISOString()
  return enrolments(shop).change(id, {
    sessions: sessions.map((one) =>
      one.id === sessionId && !one.voidedAt ? { ...one, voidedAt } : one,
    ),
  })
}
