import { appendFileSync, chmodSync, writeFileSync } from 'node:fs'

/** As whom, or through whose service, a shop writes to its customer. */
interface Sender {
  name: string
  replyTo?: string | null
}

type Deliver = (to: string, text: string, sender?: Sender) => void

let deliverNow: Deliver = () => {}

/** This server sends no e-mail and no SMS: whoever may read its outbox gets what it would send. */
export const deliver: Deliver = (to, text, sender) => deliverNow(to, text, sender)

export function setOutbox(next: Deliver): void {
  deliverNow = next
}

/** Begins anew with every start: codes of an earlier one are no longer good for anything. */
export function outboxFile(path: string): Deliver {
  writeFileSync(path, '', { mode: 0o600 })
  // The mode above counts only for a file that was not there.
  chmodSync(path, 0o600)
  return (to, text, sender) => {
    // A line for each message, for whoever looks for one.
    const line = text.replaceAll('\n', ' | ')
    const replies = sender?.replyTo ? `, replies to ${sender.replyTo}` : ''
    const from = sender ? `  (from ${sender.name}${replies})` : ''
    appendFileSync(path, `${new Date().toISOString()}  ${to}${from}  ${line}\n`)
  }
}
