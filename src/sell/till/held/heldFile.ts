import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { documents } from '#/platform/files'
import { inTurn } from '#/platform/inTurn'
import { addHeld, HELD_FILE, readHeldText, takeHeld, type HeldBill } from '../rules/heldBills'

/** What of the file could not be read, for whoever can help; it goes with the shop's other files. */
const SET_ASIDE = 'held-bills-unreadable.json'

/** The sale screen, the floor tools and the bill editor change one list: each change sees the one before. */
const turn = inTurn()

async function write(held: readonly HeldBill[]): Promise<boolean> {
  const text = JSON.stringify(held)
  try {
    await documents.write(HELD_FILE, text)
    return (await documents.readText(HELD_FILE)) === text
  } catch {
    return false
  }
}

/** Fails when the file is there and cannot be read: what is in it must not be written over then. */
async function read(): Promise<HeldBill[]> {
  const text = await documents.readText(HELD_FILE)
  const { held, damaged } = readHeldText(text)
  if (!damaged || text === null) return held
  await documents.write(SET_ASIDE, text)
  await write(held)
  alert(
    tr('Held bills'),
    tr(
      'Some held bills on this phone could not be read. They are put aside, and the others are here.',
    ),
  )
  return held
}

export const readHeldCarts = (): Promise<HeldBill[]> => turn(() => read().catch(() => []))

/** True once the file holds exactly this list. To add or take one bill, use the functions below. */
export const writeHeld = (held: readonly HeldBill[]): Promise<boolean> => turn(() => write(held))

export type Held = { held: HeldBill[] } | 'full' | 'failed'

/** Adds a bill to whatever the phone holds at that moment. */
export const holdBillHere = (bill: HeldBill): Promise<Held> =>
  turn(async () => {
    const before = await read().catch(() => null)
    const held = before && addHeld(before, bill)
    if (!held) return before ? 'full' : 'failed'
    return (await write(held)) ? { held } : 'failed'
  })

/** Takes a bill off the phone's list; null when it is not there any more or the list cannot be written. */
export const takeHeldHere = (id: string): Promise<{ bill: HeldBill; rest: HeldBill[] } | null> =>
  turn(async () => {
    const taken = takeHeld(await read().catch(() => []), id)
    return taken && (await write(taken.rest)) ? taken : null
  })

/**
 * Brings a bill back, and holds the one that was open in its place. The list lets it go only once `keep` has written it
 * where it goes on, so that it is lost in no moment when the phone goes off. Null when the bill is not there any more,
 * or the list cannot be written. A list that could not let it go still has it in what is given back.
 */
export const swapHeldHere = (
  id: string,
  instead: HeldBill | null,
  keep: (bill: HeldBill) => Promise<void>,
): Promise<HeldBill[] | null> =>
  turn(async () => {
    const before = await read().catch(() => [])
    const taken = takeHeld(before, id)
    const withNew = (held: readonly HeldBill[]) => (instead ? [instead, ...held] : [...held])
    if (!taken || !(await write(withNew(before)))) return null
    try {
      await keep(taken.bill)
    } catch (error) {
      await write(before)
      throw error
    }
    const held = withNew(taken.rest)
    return (await write(held)) ? held : withNew(before)
  })
