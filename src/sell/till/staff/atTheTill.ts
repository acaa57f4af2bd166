import { useSyncExternalStore } from 'react'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { barBoxes } from '#/trade/currentTrade'
import { barredBoxes } from '../rules/barredBoxes'
import { type PosAction, roleCan } from '../rules/roleCan'
import { idleLock } from './approvals'
import { askManager } from './askManager'
import type { PosStaff } from './cleanStaff'
import { noteUse, onUse, unusedMs } from '#/platform/lastUse'
import { watchUse } from '#/platform/watchUse'

/**
 * Who is at the till. It outlives the home screen: whoever comes back from a printed bill within the idle
 * time is still there.
 */
let person: PosStaff | null = null
const listeners = new Set<() => void>()

const subscribe = (listener: () => void): (() => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** What the shop's rules let people do without a manager, as far as the till has read them. */
let unasked: (action: PosAction) => boolean = () => false

function tell(): void {
  barBoxes(barredBoxes(person?.posRole ?? null, unasked))
  for (const listener of listeners) listener()
}

/** The shop of a till that was left with another screen open, until somebody says who is there. */
let leftShop: string | null = null

/** Null locks the till. */
export function setAtTheTill(next: PosStaff | null): void {
  // First, or the time without them would lock out whoever has just come.
  noteUse()
  person = next
  leftShop = null
  tell()
}

/** What a cashier may take off a bill alone, in basis points; null in a shop that asks for no manager. */
let cashierOffBps: number | null = null

/** Whether a cashier may type another price than the item's. */
let isPriceFree = true

export function goUnasked(
  goesUnasked: (action: PosAction) => boolean,
  offBps: number | null = null,
  isRepriced = true,
): void {
  cashierOffBps = offBps
  isPriceFree = isRepriced
  unasked = goesUnasked
  tell()
}

const IDLE_CHECK_MS = 5000

/**
 * Tells when nobody has used the till for so long, at the latest by the next touch: a phone that slept has counted no
 * time, and whoever wakes it may be anybody.
 */
export function watchIdle(autoLockSeconds: number, onIdle: () => void): () => void {
  const look = (unused: number) => {
    if (idleLock({ autoLockSeconds }, unused)) onIdle()
  }
  const timer = setInterval(() => look(unusedMs()), IDLE_CHECK_MS)
  const stop = onUse(look)
  return () => {
    clearInterval(timer)
    stop()
  }
}

/** The shop of the till over which another screen lies. */
let coveredShop: string | null = null

/** Ends the watch over a till whose own screen is closed; null while that is open, and locks itself. */
let endWatch: (() => void) | null = null

/**
 * Another screen opens at the till. Whoever comes to it after the idle time may be anybody: it is covered,
 * with all that is typed there, until they have said who they are.
 */
export function leaveTill(shop: string, autoLockSeconds: number): void {
  endWatch?.()
  coveredShop = shop
  if (autoLockSeconds <= 0) return
  const cover = () => {
    if (!person || leftShop) return
    leftShop = shop
    tell()
  }
  const stops = [watchUse(), watchIdle(autoLockSeconds, cover)]
  endWatch = () => {
    for (const stop of stops) stop()
    endWatch = null
  }
}

export function returnToTill(): void {
  endWatch?.()
  if (leftShop) setAtTheTill(null)
}

export const shopOfTill = (): string | null => coveredShop

export const useLeftShop = (): string | null => useSyncExternalStore(subscribe, () => leftShop)

/** The most that the person at the till may take off a bill, in basis points; null for no limit. */
export function mostOff(): number | null {
  const mayGiveAll = roleCan(person?.posRole, 'discountOverCap') === 'yes'
  return person && !mayGiveAll ? cashierOffBps : null
}

export const useMostOff = (): number | null => useSyncExternalStore(subscribe, mostOff)

/** Whether the person at the till may bill something at another price. */
export const mayReprice = (): boolean =>
  !person || isPriceFree || roleCan(person.posRole, 'priceChange') === 'yes'

export const useMayReprice = (): boolean => useSyncExternalStore(subscribe, mayReprice)

/** Whether nobody has to be asked about the prices of the person at the till, however low they are. */
export const setsPrices = (): boolean => mayReprice() && mostOff() === null

export const atTheTill = (): PosStaff | null => person

export const useAtTheTill = (): PosStaff | null => useSyncExternalStore(subscribe, atTheTill)

/** What the shop's rules let a cashier take off alone, whoever stands there; null where they ask for no manager. */
export const cashierOff = (): number | null => cashierOffBps

/**
 * Lets the person at the till go ahead, or asks for a manager's PIN where the shop's rules do. Where nobody has
 * unlocked a till, the account counts, and nobody is asked here.
 */
export async function mayAtTheTill(action: PosAction, about: string): Promise<boolean> {
  const isFree = action === 'discountOverCap' ? cashierOffBps === null : unasked(action)
  if (!person || isFree || roleCan(person.posRole, action) === 'yes') return true
  return (await askManager(action, about)) !== null
}

forgetWithShop(() => setAtTheTill(null))
