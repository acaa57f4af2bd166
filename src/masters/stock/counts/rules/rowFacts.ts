import { formatPaise, qtyText } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { hasExpiry } from '#/trade/rules/expiryDay'
import { mmYy } from '#/sell/till/rules/batches'
import {
  lineKey,
  type StockCountLine,
  type StockCountSheet,
} from '#/masters/stock/rules/countSheets'
import { countDiffText } from './countTexts'

/** What a row is compared with; nothing of it is shown to whoever counts blind. */
export interface RowFacts {
  system: string | null
  /** What there was when it was counted, where that is not what there is now. */
  systemThen: string | null
  difference: string | null
  valuePaise: number | null
}

const NONE: RowFacts = { system: null, systemThen: null, difference: null, valuePaise: null }

/** The quantities to which the differences of a sheet belong. */
export const countedBySheet = ({ lines }: StockCountSheet): ReadonlyMap<string, string | null> =>
  new Map(lines.map((line) => [lineKey(line.productId, line.batchId), line.countedQty]))

/** How many are counted with those that still wait on this phone. */
export function countedWith(
  { totals }: StockCountSheet,
  onSheet: ReadonlyMap<string, string | null>,
  waiting: Readonly<Record<string, string | null>>,
): number {
  const more = Object.entries(waiting).map(
    ([key, typed]) => Number(typed !== null) - Number((onSheet.get(key) ?? null) !== null),
  )
  return more.reduce((sum, one) => sum + one, totals?.counted ?? 0)
}

/** A difference is the answer to the quantity that the server has, not to one that still waits. */
export function factsOf(
  row: StockCountLine,
  onSheet: string | null | undefined,
  isBlind: boolean,
): RowFacts {
  if (isBlind) return NONE
  const { systemQty, systemQtyAtCount } = row
  const isSame = row.countedQty !== null && row.countedQty === onSheet
  const difference = isSame ? countDiffText(row.difference) : null
  return {
    system: systemQty ? qtyText(systemQty) : null,
    systemThen:
      isSame && systemQtyAtCount && systemQtyAtCount !== systemQty
        ? qtyText(systemQtyAtCount)
        : null,
    difference,
    valuePaise: difference ? (row.differenceValuePaise ?? null) : null,
  }
}

export const systemText = ({ system, systemThen }: RowFacts, unit: string): readonly string[] => [
  system === null ? unit : trf('System {0}', system),
  ...(systemThen === null ? [] : [trf('System when counted {0}', systemThen)]),
]

export function differenceText({ difference, valuePaise }: RowFacts): string | null {
  if (!difference) return null
  const text = trf('Difference {0}', difference)
  return valuePaise ? `${text} (${formatPaise(valuePaise)})` : text
}

/** "Batch B12 · exp 03/27" */
export function batchText({ batchId, batchNo, expDate }: StockCountLine): string | null {
  if (!batchId) return null
  return hasExpiry(expDate)
    ? trf('Batch {0} · exp {1}', batchNo ?? '', mmYy(expDate ?? ''))
    : (batchNo ?? '')
}
