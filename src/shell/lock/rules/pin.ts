export const PIN_RE = /^\d{4,6}$/

/** The number of digits where it is known, so that the pad can submit by itself. */
export const knownLength = (length: number | null | undefined): number | null =>
  length === 4 || length === 5 || length === 6 ? length : null

const OFTEN_CHOSEN = new Set(['2580', '0852', '1357', '2468', '0690', '1004', '2000', '2001'])

const runsBy = (pin: string, step: number): boolean =>
  Array.from(pin.slice(1)).every(
    (digit, at) => (Number(pin[at]) + step + 10) % 10 === Number(digit),
  )

/** Whether a thief would try it early. Whether it has the shape of a PIN is judged apart. */
export const isObviousPin = (pin: string): boolean =>
  PIN_RE.test(pin) &&
  (runsBy(pin, 0) ||
    runsBy(pin, 1) ||
    runsBy(pin, -1) ||
    /^(..)\1{1,2}$/.test(pin) ||
    /^(...)\1$/.test(pin) ||
    OFTEN_CHOSEN.has(pin))

/** The server takes the PIN itself: it is the one that checks it for guarded changes. */
export const toServer = (pin: string, currentPin?: string) => ({
  pin,
  length: pin.length,
  ...(currentPin ? { currentPin } : {}),
})
