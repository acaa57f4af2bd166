import { randomUUID } from 'node:crypto'
import type { BillLine } from './price'
import type { BillInput, ChargeInput, LineInput } from './input'

type Alike<Sent> = (sent: Sent, line: BillLine) => boolean

const isSameItem: Alike<LineInput> = (sent, line) =>
  line.productId || line.serviceItemId
    ? (sent.productId ?? sent.serviceItemId) === (line.productId ?? line.serviceItemId)
    : !sent.productId && !sent.serviceItemId && sent.description?.trim() === line.sourceName

const isSameGoods: Alike<LineInput> = (sent, line) =>
  isSameItem(sent, line) &&
  (sent.batchId ?? null) === line.batchId &&
  (sent.serialNumbers ?? []).join() === (line.serialNumbers ?? []).join()

const isSameCharge: Alike<ChargeInput> = (sent, line) => sent.name === line.sourceName

/** The line that each was before, if any; the surest sign first, and none for two. */
function matched<Sent extends { id?: string | null | undefined }>(
  sent: readonly Sent[],
  before: readonly BillLine[],
  signs: readonly Alike<Sent>[],
): (BillLine | undefined)[] {
  const left = new Set(before)
  const found = sent.map((): BillLine | undefined => undefined)
  for (const isAlike of [(one: Sent, line: BillLine) => one.id === line.id, ...signs]) {
    for (const [at, one] of sent.entries()) {
      if (found[at]) continue
      for (const line of left) {
        if (!isAlike(one, line)) continue
        found[at] = line
        left.delete(line)
        break
      }
    }
  }
  return found
}

/** What is sent for a bill, each line with the id that it had before: notes and returns name lines by it. */
export function withLineIds<Input extends Partial<BillInput>>(
  input: Input,
  before: readonly BillLine[] = [],
): Input {
  const { lines, additionalCharges } = input
  const goods = before.filter((line) => !line.isCharge)
  const charges = before.filter((line) => line.isCharge)
  const was = matched(lines ?? [], goods, [isSameGoods, isSameItem])
  const chargeWas = matched(additionalCharges ?? [], charges, [isSameCharge])
  return {
    ...input,
    ...(lines && {
      lines: lines.map((line, at) => ({ ...line, id: was[at]?.id ?? randomUUID() })),
    }),
    ...(additionalCharges && {
      additionalCharges: additionalCharges.map((charge, at) => ({
        ...charge,
        id: chargeWas[at]?.id ?? randomUUID(),
      })),
    }),
  }
}
