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

/** Phones send them only where they differ from the item's: else they stay on a line as they were agreed. */
const UNSEEN = ['gstRateBps', 'gstRateSlabs', 'gstVariant', 'hsnCode'] as const

/** Lines that somebody has written on, each with what it was made with and he could not see. */
export function withUnseen(lines: LineInput[], kept: readonly LineInput[]): LineInput[] {
  const before = new Map(kept.map((line) => [line.id, line]))
  return lines.map((line) => {
    const was = before.get(line.id)
    const isSame =
      was &&
      (was.productId ?? null) === (line.productId ?? null) &&
      (was.serviceItemId ?? null) === (line.serviceItemId ?? null)
    if (!isSame) return line
    return { ...line, ...Object.fromEntries(UNSEEN.map((name) => [name, line[name] ?? was[name]])) }
  })
}
