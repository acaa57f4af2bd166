import { compareSizes } from '#/sell/bill/rules/garmentSizes'
import { lineKey, type StockCountLine } from '#/masters/stock/rules/countSheets'

type Typed = Readonly<Record<string, string | null>>

const keyOf = ({ productId, batchId }: StockCountLine): string => lineKey(productId, batchId)

/** The lines with what waits on this phone. The others stay the same objects, and need not be drawn anew. */
export const withPending = (
  lines: readonly StockCountLine[],
  typed: Typed | undefined,
): readonly StockCountLine[] => {
  if (!typed || Object.keys(typed).length === 0) return [...lines]
  return lines.map((line) => {
    const countedQty = typed[keyOf(line)]
    return countedQty === undefined ? line : { ...line, countedQty }
  })
}

const NOT_COUNTED = {
  countedQty: null,
  countedAt: null,
  systemQty: null,
  systemQtyAtCount: null,
  difference: null,
  differenceValuePaise: null,
  postedDelta: null,
}

const bySoonest = (a: StockCountLine, b: StockCountLine): number =>
  (a.expDate ?? '').localeCompare(b.expDate ?? '') ||
  (a.batchNo ?? '').localeCompare(b.batchNo ?? '')

/** What has batches is counted batch by batch, the soonest expiry first, until somebody counts it as a whole. */
export function countRows(lines: readonly StockCountLine[]): readonly StockCountLine[] {
  const ofBatches = new Map<string, StockCountLine[]>()
  for (const line of lines) {
    if (!line.batchId) continue
    const others = ofBatches.get(line.productId)
    if (others) others.push(line)
    else ofBatches.set(line.productId, [line])
  }
  const rows = lines.flatMap((line) => {
    if (line.batchId) return []
    const own = ofBatches.get(line.productId) ?? []
    ofBatches.delete(line.productId)
    const batches = line.batches ?? []
    if (line.countedQty !== null || own.length + batches.length === 0) return [line, ...own]
    const known = new Set(own.map(({ batchId }) => batchId))
    const others = batches
      .filter(({ batchId }) => !known.has(batchId))
      .map((batch) => ({ ...line, ...NOT_COUNTED, ...batch, batches: [] }))
    return [...own, ...others].sort(bySoonest)
  })
  return [...rows, ...[...ofBatches.values()].flat()]
}

/** The rows of a sheet as they are counted here. */
export const sheetRows = (
  lines: readonly StockCountLine[],
  typed: Typed | undefined,
): readonly StockCountLine[] => withPending(countRows(withPending(lines, typed)), typed)

/** Items of which one batch has a number and another has none, by name. */
export function halfCounted(lines: readonly StockCountLine[]): readonly string[] {
  const batches = countRows(lines).filter(({ batchId }) => batchId)
  const begun = new Set(
    batches.flatMap(({ productId, countedQty }) => (countedQty === null ? [] : productId)),
  )
  const left = batches.filter(
    ({ productId, countedQty }) => countedQty === null && begun.has(productId),
  )
  return [...new Set(left.map(({ name }) => name))]
}

/** The head of the column for what has no size. */
export const NO_SIZE = '—'

export interface SizeGrid {
  articleId: string
  title: string
  sizes: readonly string[]
  rows: readonly { colour: string; cells: readonly (StockCountLine | null)[] }[]
}

const textOf = (value: string | null | undefined): string => value?.trim() ?? ''
const sizeOf = ({ variantSize }: StockCountLine): string => textOf(variantSize)
const colourOf = ({ variantColour }: StockCountLine): string => textOf(variantColour)
const isSize = (row: StockCountLine): boolean => Boolean(sizeOf(row) || colourOf(row))

function gridOf(articleId: string, lines: readonly StockCountLine[]): SizeGrid {
  const sizes = [...new Set(lines.map(sizeOf))].sort(
    (a, b) => Number(a === '') - Number(b === '') || compareSizes(a, b),
  )
  const colours = [...new Set(lines.map(colourOf))]
  const lineAt = (colour: string, size: string) =>
    lines.find((line) => colourOf(line) === colour && sizeOf(line) === size) ?? null
  return {
    articleId,
    title: lines[0]?.parentName || lines[0]?.name || '',
    sizes: sizes.map((size) => size || NO_SIZE),
    rows: colours.map((colour) => ({ colour, cells: sizes.map((size) => lineAt(colour, size)) })),
  }
}

/** What comes in sizes and colours stands in one grid for each article. */
export function countLayout(rows: readonly StockCountLine[]): {
  blocks: readonly SizeGrid[]
  plain: readonly StockCountLine[]
} {
  const articles = new Map<string, StockCountLine[]>()
  const plain: StockCountLine[] = []
  const ofSizes = new Set(rows.map((row) => isSize(row) && row.parentProductId))
  for (const row of rows) {
    // What an article had before its sizes stands among them: below, all of it would be counted once more.
    const isUndivided = ofSizes.has(row.productId) && !row.batchId
    const articleId = isUndivided ? row.productId : row.parentProductId
    if (!articleId || !(isUndivided || isSize(row))) {
      plain.push(row)
      continue
    }
    const others = articles.get(articleId)
    if (others) others.push(row)
    else articles.set(articleId, [row])
  }
  const blocks = Array.from(articles, ([id, lines]) => gridOf(id, lines))
  return { blocks: blocks.sort((a, b) => a.title.localeCompare(b.title)), plain }
}
