import { appendFileSync, chmodSync, writeFileSync } from 'node:fs'

type Deliver = (to: string, text: string) => void

let deliverNow: Deliver = () => {}

/** This server sends no e-mail and no SMS: whoever may read its outbox gets what it would send. */
export const deliver: Deliver = (to, text) => deliverNow(to, text)

export function setOutbox(next: Deliver): void {
  deliverNow = next
}

/** Begins anew with every start: codes of an earlier one are no longer good for anything. */
export function outboxFile(path: string): Deliver {
  writeFileSync(path, '', { mode: 0o600 })
  // The mode above counts only for a file that was not there.
  chmodSync(path, 0o600)
  return (to, text) => {
    // A line for each message, for whoever looks for one.
    const line = text.replaceAll('\n', ' | ')
    appendFileSync(path, `${new Date().toISOString()}  ${to}  ${line}\n`)
  }
}
