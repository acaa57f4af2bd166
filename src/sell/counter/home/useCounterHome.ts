/*
 * Gathers the shop's configuration, the seat, the staff, the shift and the member's rights, and
 * derives from them which body the counter shows and which buttons it has. A sale under way is
 * reported back through setBusy and setPaidShown, which hold off changes of seat and person until
 * it is over. Locking, idling and unlocking all go through setAtTheTill, so the person at the till
 * has one source.
 */
import { useEffect, useRef, useState } from 'react'
import { useShopName } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { useUnsentBills } from '#/store/useUnsentBills'
import { canDo } from '#/settings/team/rules/canDo'
import { mayUseCounter } from '#/settings/team/rules/mayUseCounter'
import { watchUse } from '#/platform/watchUse'
import { useConnection } from '#/store/useConnection'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { counterNameOf } from '#/sell/till/config/counterName'
import { usePosConfig } from '#/sell/till/config/usePosConfig'
import { hubTools } from '#/sell/till/rules/hubTools'
import { useSeat } from '#/sell/till/seat/useSeat'
import { useMyShift } from '#/sell/till/shift/useMyShift'
import { goesUnasked, OVER_ANY_CAP_BPS } from '#/sell/till/staff/approvals'
import { useCounterLock } from '#/sell/till/staff/useCounterLock'
import { useCounterStaff } from '#/sell/till/staff/useCounterStaff'
import { posOffered } from '#/sell/till/rules/counterOffer'
import { roleCan } from '#/sell/till/rules/roleCan'
import {
  goUnasked,
  leaveTill,
  returnToTill,
  setAtTheTill,
  watchIdle,
} from '#/sell/till/staff/atTheTill'
import { counterHome } from './counterHome'
import { useAskManager } from '#/sell/till/staff/useAskManager'
import { useUpiId } from './useUpiId'

const NOTICE_MS = 4000

/** True for a while after each new configuration. */
function useUpdateNotice(updated: number): boolean {
  // Holds the number of the update being shown, with 0 for none. A second update within the 4000
  // ms clears the first timer, so the notice gets its full time again.
  const [shownFor, setShownFor] = useState(0)
  useEffect(() => {
    if (updated === 0) return
    setShownFor(updated)
    const timer = setTimeout(() => setShownFor(0), NOTICE_MS)
    return () => clearTimeout(timer)
  }, [updated])
  return shownFor > 0
}

export type CounterBody = 'seat' | 'reading' | 'none' | 'locked' | 'pin' | 'sell' | 'jobs' | 'hub'

/** What this phone is at this moment, and who stands at it. */
export function useCounterHome() {
  const [busy, setBusy] = useState(false)
  const [isPaidShown, setPaidShown] = useState(false)
  const [shiftChanges, setShiftChanges] = useState(0)
  const view = usePosConfig({ watch: true, hold: busy })
  const { online } = useConnection()
  const { shop, trade, sections, config } = view
  // A sale is ended at the place where it was begun.
  const seat = useSeat(shop, online, busy || isPaidShown ? null : view.refreshed)
  const [staffReads, setStaffReads] = useState(0)
  // Either number growing makes the staff be read again: with refreshed at 3, a retry turns 3 + 0
  // into 3 + 1.
  const { staff, isUnknown } = useCounterStaff(shop, online, view.refreshed + staffReads)
  const { person, isLocking } = useCounterLock(staff, busy || isPaidShown)
  const isLocked = isLocking && !person
  const shopName = useShopName()
  const hasUpdate = useUpdateNotice(view.updated)
  const upi = useUpiId()

  const rules = config?.rules ?? null
  // Staff that could not be read must not pass for staff without PINs: noPinStaff is false then,
  // and the role falls to 'floor' instead of null.
  const noPinStaff = !isLocking && !isUnknown
  const role = person?.posRole ?? (isUnknown ? 'floor' : null)
  const isCompanion = seat.seat?.kind === 'companion'
  const stationName = shop ? counterNameOf(shop) : ''
  const sessionId = useMyShift(isCompanion ? null : shop, stationName, online, shiftChanges)
  const manager = useAskManager(role, noPinStaff, rules, staff, isLocked)

  useEffect(() => {
    // Prices of the catalogue stay with those who may change them anywhere.
    const isCapped = !goesUnasked('discountOverCap', rules, staff, OVER_ANY_CAP_BPS)
    // The price change is told apart: the first function answers false for it, and the third
    // argument carries its own answer. The cap is null when discounts over it go unasked, so no
    // limit is passed on.
    goUnasked(
      (action) => action !== 'priceChange' && goesUnasked(action, rules, staff),
      isCapped ? (rules?.discountCapBps ?? null) : null,
      goesUnasked('priceChange', rules, staff),
    )
  }, [person, rules, staff])

  const autoLockSeconds = rules?.autoLockSeconds ?? 0
  useEffect(watchUse, [])
  useEffect(returnToTill, [])
  const leave = useRef(() => {})
  useEffect(() => {
    leave.current = () => shop && leaveTill(shop, autoLockSeconds)
  }, [shop, autoLockSeconds])
  // This cleanup runs once, at unmount. It reads the ref, which the effect above keeps current;
  // with shop and seconds as dependencies here, each change of them would count as leaving the
  // till.
  useEffect(() => () => leave.current(), [])
  // An autoLockSeconds of 0, also used while no rules are there, means that the till does not lock
  // by itself.
  const canIdle = isLocking && person !== null && autoLockSeconds > 0
  useEffect(() => {
    if (!canIdle) return
    return watchIdle(autoLockSeconds, () => setAtTheTill(null))
  }, [canIdle, autoLockSeconds])

  // Whoever may only read would sell into nothing: the server takes none of the bills.
  const { myBoxes } = useMyBoxes()
  const isLetIn = mayUseCounter({ myBoxes }, trade)
  const hasRight = isLetIn && canDo({ myBoxes }, 'billing.write')
  // The change to give stays in sight when the right was taken away during the sale.
  const mayBill = hasRight || isPaidShown
  const maySell = mayBill && roleCan(role, 'sell', noPinStaff) === 'yes'
  const home = seat.seat ? counterHome({ seat: seat.seat.kind, maySell }) : 'sell'
  // The first match wins, so the order matters. Unread staff lock the till only for members who
  // may bill; others go on to their jobs. At a counter seat, a member without the billing right
  // gets 'jobs' although home says 'hub', while one who may bill but whose role may not sell gets
  // 'hub'.
  const body = (): CounterBody => {
    if (seat.ask) return 'seat'
    const isStaffKnown = staff !== undefined || isUnknown
    if (config === undefined || !isStaffKnown || !seat.seat) return 'reading'
    if (config === null || !posOffered(trade, sections)) return 'none'
    if (isUnknown && mayBill) return 'locked'
    if (isLocked) return 'pin'
    return mayBill || isCompanion ? home : 'jobs'
  }

  const nameShown = (): string => {
    if (seat.ask) return ''
    return isCompanion ? (seat.seat?.counterLabel ?? '') : stationName || tr('Counter 1')
  }
  const waitingBills = useUnsentBills()?.waiting ?? 0
  const waiting = [
    ...(waitingBills > 0 ? [trf('Bills waiting to be sent: {0}', waitingBills)] : []),
    ...(view.pending ? [tr('Screen changes waiting to be sent')] : []),
  ]
  // home is also 'sell' while no seat is known, so maySell has to be asked as well.
  const sells = home === 'sell' && maySell
  const tools = hubTools(trade, sections, role, noPinStaff, myBoxes)
  return {
    view,
    body: body(),
    isLetIn,
    online,
    seat,
    staff,
    person,
    role,
    noPinStaff,
    rules,
    shopName,
    /** Names the counter's shifts; `counterName` is for the eye. */
    stationName,
    counterName: nameShown(),
    status: [online ? tr('Online') : tr('Offline — sales are kept on this phone'), ...waiting].join(
      ' · ',
    ),
    sessionId,
    upi,
    hasUpdate,
    setBusy,
    setPaidShown,
    ...manager,
    showShift:
      sells &&
      config != null &&
      config.layout.family !== 'desk' &&
      roleCan(role, 'closeShift', noPinStaff) !== 'no',
    showTools: (sells || !mayBill) && tools.length > 0,
    newItems: tools.includes('addItem')
      ? { hideCost: roleCan(role, 'seeCost', noPinStaff) !== 'yes' }
      : undefined,
    canLock: isLocking && person !== null,
    lock: () => setAtTheTill(null),
    // Both are needed: the seat has its own retry, and the count makes useCounterStaff read anew.
    readStaffAgain: () => {
      seat.retry()
      setStaffReads((count) => count + 1)
    },
    // Locks only where PINs are in use; without them nobody could be asked to unlock.
    saleDone: () => {
      if (rules?.lockAfterBill && isLocking) setAtTheTill(null)
    },
    shiftChanged: () => setShiftChanges((count) => count + 1),
  }
}
