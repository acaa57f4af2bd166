import { useEffect, useRef, useState } from 'react'
import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { listDevices } from '#/store/device/client'
import { registerThisDevice, type RegisteredDevice } from '#/store/registerThisDevice'
import { takeCounterName } from '../config/counterName'
import { keepSeat, keptSeat, seatKey } from '../config/keptSeat'
import { hydrate, kv } from '../kv'
import {
  cleanCounters,
  countersOf,
  seatAsk,
  seatOf,
  type Seat,
  type SeatQuestion,
  type ShopCounter,
} from '../rules/seats'
import { labelOfCounter } from './labelOfCounter'

export interface SeatState {
  /** Undefined while it is not known. */
  seat: Seat | undefined
  ask: SeatQuestion | null
  /** The server is asked for a place. */
  busy: boolean
  /** Why the last attempt to join failed; empty when none did. */
  error: string
  join: (counter: ShopCounter) => void
  retry: () => void
}

const isFull = (error: unknown): error is ApiError =>
  error instanceof ApiError &&
  error.status === 409 &&
  codeOf(error.details) === 'COUNTER_SEATS_FULL'

/** The refusal names the counters; an older server leaves them to the list of devices. */
async function countersNamed({ details }: ApiError): Promise<ShopCounter[]> {
  const named = cleanCounters(details?.['counters'])
  if (named.length > 0) return named
  return listDevices().then(countersOf, () => [])
}

/** The counter beside which a floor phone works may have another name by now. */
async function named(seat: Seat): Promise<Seat> {
  const label = seat.counterId && (await labelOfCounter(seat.counterId))
  return label ? { ...seat, counterLabel: label } : seat
}

const isSamePlace = (a: Seat, b: Seat): boolean =>
  a.counterId === b.counterId && a.counterLabel === b.counterLabel

type Outcome = { seat: Seat } | { ask: SeatQuestion } | { failed: unknown }

/** Registers the phone, beside the chosen counter if there is one, and keeps the place that it gets. */
async function takePlace(
  shop: string,
  registration: Promise<RegisteredDevice>,
  chosen: ShopCounter | null,
): Promise<Outcome> {
  const key = seatKey(shop)
  try {
    const device = await registration
    await hydrate([key])
    const seat = await named(seatOf(device, keptSeat(shop), chosen))
    keepSeat(shop, seat)
    takeCounterName(shop, device)
    return { seat }
  } catch (error) {
    if (!isFull(error)) return { failed: error }
    kv.removeItem(key)
    return { ask: seatAsk(await countersNamed(error), error.message) }
  }
}

/**
 * This phone's place in the shop: a counter, or the floor phone beside one. The owner may give it another one
 * while it runs: that is looked for with every new `pass`, and waits while there is none.
 */
export function useSeat(shop: string | null, online: boolean, pass: number | null = 0): SeatState {
  const [seat, setSeat] = useState<Seat>()
  const [ask, setAsk] = useState<SeatQuestion | null>(null)
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const [retries, setRetries] = useState(0)
  const [retrying, setRetrying] = useState(false)

  const isHeld = useRef(false)
  isHeld.current = pass === null

  const show = (outcome: Exclude<Outcome, { failed: unknown }>) => {
    if ('ask' in outcome) return setAsk(outcome.ask)
    setSeat(outcome.seat)
    setAsk(null)
    setError('')
  }

  useEffect(() => {
    if (!shop) return
    let gone = false
    const find = async () => {
      const placing = online ? takePlace(shop, registerThisDevice(), null) : null
      await hydrate([seatKey(shop)])
      const kept = keptSeat(shop)
      if (!gone && kept) setSeat((held) => held ?? kept)
      const outcome = await placing
      if (gone) return
      setRetrying(false)
      // Offline, or a server that could not say: the till opens all the same.
      if (!outcome || 'failed' in outcome) setSeat((held) => held ?? { kind: 'counter' })
      else if (!isHeld.current || 'ask' in outcome) show(outcome)
    }
    void find()
    return () => {
      gone = true
    }
  }, [shop, online, retries])

  useEffect(() => {
    const kept = shop && pass !== null ? keptSeat(shop) : null
    if (kept) setSeat((held) => (held && isSamePlace(held, kept) ? held : kept))
  }, [shop, pass])

  const join = async (counter: ShopCounter) => {
    if (!shop || busy) return
    setBusy(true)
    setError('')
    const outcome = await takePlace(shop, registerThisDevice(counter.id), counter)
    setBusy(false)
    if (!('failed' in outcome)) return show(outcome)
    const { failed } = outcome
    setError((failed instanceof Error && failed.message) || tr('Something went wrong'))
    // Another phone may have taken the place: the question is asked anew.
    setRetries((count) => count + 1)
  }

  return {
    seat,
    ask,
    busy: busy || retrying,
    error,
    join: (counter) => void join(counter),
    retry: () => {
      setRetrying(true)
      setRetries((count) => count + 1)
    },
  }
}
