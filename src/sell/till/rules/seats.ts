import type { ShopDevice } from '#/store/device/client'

/** A counter makes bills; a companion is the phone between the shelves that works beside one. */
export interface Seat {
  kind: 'counter' | 'companion'
  /** The counter of a companion. */
  counterId?: string
  counterLabel?: string
}

interface Named {
  id: string
  label: string | null
}

export interface ShopCounter extends Named {
  companion: Named | null
}

/** What a phone is asked that the shop has no counter's place for. */
export type SeatQuestion =
  | { kind: 'join'; counter: ShopCounter }
  | { kind: 'full'; counters: ShopCounter[]; message: string }

/** What devices call themselves before anybody names them. */
const UNNAMED = ['Android phone', 'iPhone']

/**
 * The name under which a counter works. One that nobody named goes by the tag in its bill numbers:
 * by a name that all such counters share, they would take each other's shift.
 */
export function counterLabelOf({
  label,
  offlineTag,
}: Partial<Pick<ShopDevice, 'label' | 'offlineTag'>>): string | null {
  const own = label?.trim()
  return own && !UNNAMED.includes(own) ? own : offlineTag || null
}

export function countersOf(devices: readonly ShopDevice[]): ShopCounter[] {
  const here = devices.filter(({ isActive, app }) => isActive !== false && app === 'counter')
  return here
    .filter(({ pairedToId }) => !pairedToId)
    .map((counter) => {
      const phone = here.find(({ pairedToId }) => pairedToId === counter.id)
      return {
        id: counter.id,
        label: counterLabelOf(counter),
        companion: phone ? { id: phone.id, label: phone.label ?? null } : null,
      }
    })
}

function named(value: unknown): Named | null {
  if (typeof value !== 'object' || value === null || !('id' in value)) return null
  const label = 'label' in value && typeof value.label === 'string' ? value.label : null
  return typeof value.id === 'string' ? { id: value.id, label } : null
}

/** The counters that a refusal names. */
export const cleanCounters = (value: unknown): ShopCounter[] =>
  (Array.isArray(value) ? value : []).flatMap((one: { companion?: unknown }) => {
    const counter = named(one)
    return counter ? { ...counter, companion: named(one.companion) } : []
  })

const isSeatKind = (value: unknown): value is Seat['kind'] =>
  value === 'counter' || value === 'companion'

/** The seat as it was kept; null for anything that is none. */
export function readSeat(text: string | null | undefined): Seat | null {
  try {
    const value: unknown = JSON.parse(text || 'null')
    if (typeof value !== 'object' || value === null || !('kind' in value)) return null
    if (!isSeatKind(value.kind)) return null
    const { counterId, counterLabel }: Record<string, unknown> = { ...value }
    return {
      kind: value.kind,
      ...(typeof counterId === 'string' ? { counterId } : {}),
      ...(typeof counterLabel === 'string' ? { counterLabel } : {}),
    }
  } catch {
    return null
  }
}

/** The server knows which counter a phone works beside; its name is known here. */
export function seatOf(
  device: { pairedToId?: string | null } | null | undefined,
  kept: Seat | null | undefined,
  joining: ShopCounter | null | undefined,
): Seat {
  const counterId = device?.pairedToId
  if (!counterId) return { kind: 'counter' }
  const counterLabel =
    joining?.id === counterId
      ? joining.label
      : kept?.counterId === counterId
        ? kept.counterLabel
        : null
  return { kind: 'companion', counterId, ...(counterLabel ? { counterLabel } : {}) }
}

export function seatAsk(counters: readonly ShopCounter[], message: string): SeatQuestion {
  const counter = counters.find(({ companion }) => !companion)
  return counter ? { kind: 'join', counter } : { kind: 'full', counters: [...counters], message }
}
