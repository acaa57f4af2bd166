import { documents } from '../platform/files'
import { forgetWithShop } from '../store/owner/shopMemory'
import { isRecord } from './isRecord'

/** A press of which nobody knows yet what became of it. */
export interface Unanswered {
  /** Under the same key it is done once, however often it is sent. */
  key: string
  /** What the form held, for the one that is opened again. */
  typed?: unknown
  /** How the record stood that it was to change. */
  stood?: string | undefined
}

const FILE = 'unanswered.json'

/** By the form: it may be closed before the answer comes, and opened again after it got lost. */
const presses = new Map<string, Unanswered>()

/** Of the buttons of a form each has its own. */
const nameOf = (form: string, step: string): string => `${form} · ${step}`

const isPress = (value: unknown): value is [string, Unanswered] =>
  Array.isArray(value) &&
  typeof value[0] === 'string' &&
  isRecord(value[1]) &&
  typeof value[1]['key'] === 'string'

async function read(): Promise<void> {
  const kept: unknown = JSON.parse((await documents.readText(FILE)) ?? '[]')
  for (const [name, press] of Array.isArray(kept) ? kept.filter(isPress) : []) {
    if (!presses.has(name)) presses.set(name, press)
  }
}

/** A phone ends an application that waits for an answer, as when somebody looks into his bank's meanwhile. */
const reading = read().catch(() => {
  // Then only this start's presses are known.
})

const save = (): Promise<void> =>
  documents.write(FILE, JSON.stringify([...presses])).catch(() => {
    // The key still holds for as long as the application runs.
  })

export async function forgetPresses(): Promise<void> {
  presses.clear()
  await documents.remove(FILE)
}

// Another shop's books know nothing of the key.
forgetWithShop(forgetPresses)

export async function pressOf(form: string, step: string): Promise<Unanswered | undefined> {
  await reading
  return presses.get(nameOf(form, step))
}

/** The first that is open, of whichever button. */
export const unanswered = (form: string, stands?: string): Unanswered | undefined =>
  [...presses].find(
    ([name, { stood = stands }]) => name.startsWith(nameOf(form, '')) && stood === stands,
  )?.[1]

/** From now on; it does not hold up the press. */
export function holdPress(form: string, step: string, press: Unanswered): void {
  presses.set(nameOf(form, step), press)
  void save()
}

/** A record that stands otherwise by now was changed: the next press of the same button is another. */
export function endOlderPresses(form: string, stands: string): void {
  const older = [...presses].filter(
    ([name, { stood = stands }]) => name.startsWith(nameOf(form, '')) && stood !== stands,
  )
  for (const [name] of older) presses.delete(name)
  if (older.length > 0) void save()
}

export function endPress(form: string, step: string): void {
  presses.delete(nameOf(form, step))
  void save()
}
