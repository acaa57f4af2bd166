/*
 * Builds a complete counter configuration out of an unknown value, starting from the defaults of
 * the trade and taking over a given field only when it passes its check. The value is split into
 * layout and rules, and each half is rebuilt field by field, so that keys nobody asks for are
 * dropped. One bad field costs only itself: its default steps in, or an empty value where there is
 * no default, and the rest is kept.
 */
import { familiesFor } from './counterOffer'
import { defaultPosConfig } from './defaultPosConfig'
import {
  POS_ASK_CUSTOMER,
  POS_CART_SIDES,
  POS_CATEGORY_PLACES,
  POS_COLOURS,
  POS_GUARDED,
  POS_MAX_FAVOURITES,
  POS_MAX_HIDDEN,
  POS_PAY_MODES,
  POS_PRINT_AFTER_PAY,
  POS_TILE_LOOKS,
  POS_TILE_SIZES,
  type PosColour,
  type PosConfig,
  type PosLayout,
  type PosPayMode,
  type PosRules,
} from './posConfig'

type Fields = Readonly<Record<string, unknown>>

const ID = /^[A-Za-z0-9_-]{1,64}$/
const COLOURS_READ = 200
const QUICK_AMOUNTS = 6
const IDLE_LINE_LENGTH = 80

/**
 * Null, arrays and plain values become an empty record, so that each lookup after it gives
 * undefined and the checks fall back without a test for a missing parent.
 */
const fieldsOf = (value: unknown): Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value) ? { ...value } : {}

const isOneOf = <T>(allowed: readonly T[], value: unknown): value is T =>
  (allowed as readonly unknown[]).includes(value)

const choice = <T>(value: unknown, allowed: readonly T[], otherwise: T): T =>
  isOneOf(allowed, value) ? value : otherwise

const flag = (value: unknown, otherwise: boolean): boolean =>
  typeof value === 'boolean' ? value : otherwise

/**
 * Both ends count as inside. Text such as "5", fractions and NaN fail, and a number out of range
 * is refused, not clamped: 3601 seconds of auto-lock gives the default, not 3600.
 */
const whole = (value: unknown, from: number, to: number): value is number =>
  typeof value === 'number' && Number.isInteger(value) && value >= from && value <= to

/** The members that the list holds, in their own order. */
const membersIn = <T>(all: readonly T[], list: unknown, otherwise: T[]): T[] =>
  Array.isArray(list) ? all.filter((one) => list.includes(one)) : otherwise

/**
 * Keeps the order of the list, which for favourites is their order on the counter. The limit
 * counts what was kept, so duplicates and malformed ids use up none of it: with a limit of 2, a,
 * a, b, c gives a, b.
 */
function ids(list: unknown, most: number): string[] {
  if (!Array.isArray(list)) return []
  const kept = new Set<string>()
  for (const id of list) {
    if (kept.size === most) break
    if (typeof id === 'string' && ID.test(id)) kept.add(id)
  }
  return [...kept]
}

function colours(value: unknown): Record<string, PosColour> {
  const kept: Record<string, PosColour> = {}
  // The cut comes before the check, so here bad entries do use up the allowance.
  for (const [id, colour] of Object.entries(fieldsOf(value)).slice(0, COLOURS_READ)) {
    if (ID.test(id) && isOneOf(POS_COLOURS, colour)) kept[id] = colour
  }
  return kept
}

/**
 * Follows the order of the given list, not of the offer. If nothing valid remains, the whole offer
 * comes back, so an empty list cannot remove all jobs.
 */
function jobs(list: unknown, offered: string[]): string[] {
  if (!Array.isArray(list)) return offered
  const kept = [...new Set(list)].filter((job) => isOneOf(offered, job))
  return kept.length ? kept : offered
}

/**
 * Cash cannot be switched off: it is put first when the list lacks it, and an empty list gives
 * cash alone. Only something that is no list brings the defaults.
 */
function payModes(list: unknown, otherwise: PosPayMode[]): PosPayMode[] {
  const modes = membersIn(POS_PAY_MODES, list, otherwise)
  return modes.includes('CASH') ? modes : ['CASH', ...modes]
}

/**
 * The families come from the caller because they depend on the trade: one that suits another trade
 * falls back to the default here. Favourites, hidden items and colours have no default and start
 * empty.
 */
function cleanLayout(
  given: Fields,
  start: PosLayout,
  families: readonly PosLayout['family'][],
  hasTables: boolean,
): PosLayout {
  return {
    family: choice(given['family'], families, start.family),
    tileLook: choice(given['tileLook'], POS_TILE_LOOKS, start.tileLook),
    tileSize: choice(given['tileSize'], POS_TILE_SIZES, start.tileSize),
    categories: choice(given['categories'], POS_CATEGORY_PLACES, start.categories),
    cartSide: choice(given['cartSide'], POS_CART_SIDES, start.cartSide),
    favourites: ids(given['favourites'], POS_MAX_FAVOURITES),
    hidden: ids(given['hidden'], POS_MAX_HIDDEN),
    categoryColours: colours(given['categoryColours']),
    tablesFirst: hasTables && flag(given['tablesFirst'], start.tablesFirst),
    deskActions: jobs(given['deskActions'], start.deskActions),
  }
}

/**
 * Amounts for quick cash are checked before they are cut to six, so bad ones take no place, and an
 * empty list stays empty.
 */
function cleanRules(given: Fields, start: PosRules): PosRules {
  const { autoLockSeconds, discountCapBps, quickCashPaise } = given
  // A record within the record, so it needs the same guard; its switches fall back to off, not to
  // the defaults of the trade.
  const screen = fieldsOf(given['customerScreen'])
  const idleLine = screen['idleLine']
  return {
    autoLockSeconds: whole(autoLockSeconds, 0, 3600) ? autoLockSeconds : start.autoLockSeconds,
    lockAfterBill: flag(given['lockAfterBill'], start.lockAfterBill),
    discountCapBps: whole(discountCapBps, 0, 10_000) ? discountCapBps : start.discountCapBps,
    managerPinFor: membersIn(POS_GUARDED, given['managerPinFor'], start.managerPinFor),
    payModes: payModes(given['payModes'], start.payModes),
    quickCashPaise: Array.isArray(quickCashPaise)
      ? quickCashPaise.filter((paise) => whole(paise, 1, 100_000_000)).slice(0, QUICK_AMOUNTS)
      : start.quickCashPaise,
    askCustomer: choice(given['askCustomer'], POS_ASK_CUSTOMER, start.askCustomer),
    printAfterPay: choice(given['printAfterPay'], POS_PRINT_AFTER_PAY, start.printAfterPay),
    askOpeningCash: flag(given['askOpeningCash'], start.askOpeningCash),
    blindClose: flag(given['blindClose'], start.blindClose),
    practiceMode: flag(given['practiceMode'], start.practiceMode),
    voice: flag(given['voice'], start.voice),
    customerScreen: {
      on: flag(screen['on'], false),
      showDues: flag(screen['showDues'], false),
      idleLine: typeof idleLine === 'string' ? idleLine.slice(0, IDLE_LINE_LENGTH) : '',
    },
  }
}

/** A valid record out of anything that was stored, sent or edited; null for a trade without a counter. */
export function cleanPosConfig(
  raw: unknown,
  trade: string | null | undefined,
  sections: readonly string[] | null | undefined,
): PosConfig | null {
  const start = defaultPosConfig(trade, sections)
  if (!start) return null
  // With null as input both halves are undefined, and the result is the plain defaults. The
  // version is likewise taken from the defaults, whatever the input says.
  const { layout, rules } = fieldsOf(raw)
  return {
    v: start.v,
    layout: cleanLayout(
      fieldsOf(layout),
      start.layout,
      familiesFor(trade, sections),
      trade === 'restaurant',
    ),
    rules: cleanRules(fieldsOf(rules), start.rules),
  }
}
