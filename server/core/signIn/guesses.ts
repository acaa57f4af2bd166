import type { Request } from '../../frame/area'
import type { Database } from '../../frame/database'
import { type Refusal, refuse, type Status } from '../../frame/refusal'

export const GUESS_TABLES = `
  CREATE TABLE IF NOT EXISTS guesses (
    secret TEXT PRIMARY KEY,
    wrong INTEGER NOT NULL,
    open_at INTEGER NOT NULL
  ) STRICT, WITHOUT ROWID;
`

const FREE_GUESSES = 5
const MINUTE = 60_000
const WAITS = [1, 5, 15, 60, 360] as const

interface Guess {
  /** What is guessed, and whose: "pin:…". */
  secret: string
  isRight: () => boolean
  wrong: Refusal
  /** How a guess is refused that comes too soon. */
  tooMany?: { status: Status; code: string }
  /** Called for a wrong one, and told whether the next has to wait. */
  onWrong?: ((isShut: boolean) => void) | undefined
}

const waitText = (minutes: number): string =>
  minutes < 60
    ? `${minutes} minute${minutes === 1 ? '' : 's'}`
    : `${Math.ceil(minutes / 60)} hour${minutes > 60 ? 's' : ''}`

/**
 * Lets a right guess through and refuses a wrong one. From the fifth wrong one on each costs a longer
 * wait, during which a right one is refused too: four digits would be found in an afternoon.
 */
export function checkGuess(
  db: Database,
  { evenIfRefused }: Pick<Request, 'evenIfRefused'>,
  { secret, isRight, wrong, tooMany = { status: 401, code: 'TOO_MANY_TRIES' }, onWrong }: Guess,
): void {
  const before = db.row<{ wrong: number; open_at: number }>(
    'SELECT wrong, open_at FROM guesses WHERE secret = :secret',
    { secret },
  )
  const now = db.now()
  if (before && before.open_at > now) {
    const wait = waitText(Math.ceil((before.open_at - now) / MINUTE))
    refuse(tooMany.status, tooMany.code, `Too many wrong tries. Try again in ${wait}.`)
  }
  if (isRight()) {
    db.run('DELETE FROM guesses WHERE secret = :secret', { secret })
    return
  }
  const count = (before?.wrong ?? 0) + 1
  const wait = count < FREE_GUESSES ? 0 : (WAITS[count - FREE_GUESSES] ?? WAITS.at(-1)!)
  evenIfRefused(() => {
    db.run('INSERT OR REPLACE INTO guesses VALUES (:secret, :count, :openAt)', {
      secret,
      count,
      openAt: now + wait * MINUTE,
    })
    onWrong?.(wait > 0)
  })
  throw wrong
}
