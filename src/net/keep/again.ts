import { tr } from '#/i18n/tr'
import { signedInShop } from '../session'
import { recordIn, type RefusedWrite } from './model'
import { dismissKeptRefusals, keptBody, sendAlong } from './store'

/** A write that the server refused, with which its form starts anew. */
export interface Again {
  write: RefusedWrite
  /** What was sent: a form reads it as it reads a record that it changes. */
  body: Readonly<Record<string, unknown>>
}

/** Opens the form of a write; null where this application has none. */
type FindForm = (write: RefusedWrite) => ((again: Again) => void) | null

let findForm: FindForm = () => null

/** The shell knows the screens. */
export function setFindForm(next: FindForm | null): void {
  findForm = next ?? (() => null)
}

export const canEnterAgain = (write: RefusedWrite): boolean => findForm(write) !== null

export async function enterAgain(write: RefusedWrite): Promise<void> {
  const open = findForm(write)
  const text = await keptBody(write)
  // An empty form would say that nothing had been typed.
  if (text === null && write.file !== undefined)
    throw new Error(tr('That did not work. Try again.'))
  open?.({ write, body: recordIn(text) })
}

/**
 * The refusal goes once its work is saved: who leaves the form half-way finds it in the list again. By the
 * answer, what was made on this phone for the same record finds it.
 */
export async function enteredAgain({ write }: Again, answer?: unknown): Promise<void> {
  const shop = await signedInShop()
  await sendAlong(shop, write, answer)
  await dismissKeptRefusals(shop, [write])
}
