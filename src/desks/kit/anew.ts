import { createContext } from 'react'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { labelOfWrite } from '#/net/keep/paths'
import { newIdempotencyKey } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'

interface Anew {
  /** What was typed for a record that is gone: the form for a new one begins with it. */
  again: Again | undefined
  /** Opens that form, where the list has one. */
  enter: ((again: Again) => void) | null
}

export const AnewForm = createContext<Anew>({ again: undefined, enter: null })

export const goneWords = (): string =>
  tr(
    'This was deleted on another device. What you typed is still here, and can be saved as a new entry.',
  )

/** The list is read again after a refusal, and the form would go with its row. */
export async function enterAnew(
  enter: (again: Again) => void,
  path: string,
  body: Again['body'],
): Promise<void> {
  const [key, reason] = [await newIdempotencyKey(), goneWords()]
  const write = { method: 'PATCH', path, label: labelOfWrite('PATCH', path), body: null }
  enter({ write: { ...write, key, at: Date.now(), reason }, body })
  alert(tr('Deleted on another device'), reason)
}
