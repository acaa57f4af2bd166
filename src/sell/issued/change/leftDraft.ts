import { isRecord } from '#/net/isRecord'
import { unanswered } from '#/net/unanswered'

interface Draft {
  bill: { updatedAt?: string | null | undefined }
}

/** What was typed over a bill before the answer to its save got lost, unless the server has it by now. */
export function leftDraft<Typed extends Draft>(form: string, bill: Draft['bill']): Typed | null {
  const left = unanswered(form)?.typed
  const isSame =
    isRecord(left) && isRecord(left['bill']) && left['bill']['updatedAt'] === bill.updatedAt
  return isSame ? (left as unknown as Typed) : null
}
