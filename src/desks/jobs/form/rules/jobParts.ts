import { present } from '#/billing/present'
import { type Built } from '#/documents/rules/built'
import { buildDocLines, type DocLineRow } from '#/documents/rules/docLine'
import { priceTyped, rowsFromLines, type ServerDocLine } from '#/documents/rules/savedLine'
import type { JobLineBody } from '../../client'

/** The parts and labour of a job while they are written on. */
export interface JobParts {
  rows: readonly DocLineRow[]
  /** Labour that is neither an item nor a service: it is not shown, and goes back as it was. */
  kept: readonly ServerDocLine[]
}

export const NO_PARTS: JobParts = { rows: [], kept: [] }

type NameOf = Parameters<typeof rowsFromLines>[1]

const isText = ({ productId, serviceItemId }: ServerDocLine): boolean =>
  !productId && !serviceItemId

/** An item that is not on this phone is still called what it was. */
export const partsOf = (lines: readonly ServerDocLine[], nameOf: NameOf): JobParts => ({
  rows: rowsFromLines(lines, nameOf).map((row) => {
    const line = lines.find(({ id }) => id === row.lineId)
    const isKnown = nameOf(row.productId) !== undefined
    return line?.sourceName && !isKnown
      ? { ...row, name: line.sourceName, unit: line.unit ?? '' }
      : row
  }),
  kept: lines.filter(isText),
})

/** With the lines of a service package behind those that are there; each is a line of its own. */
export function withPackage(
  parts: JobParts,
  lines: readonly ServerDocLine[],
  nameOf: NameOf,
  mark: string,
): JobParts {
  const added = partsOf(
    lines.map((line, at) => ({ ...line, id: `${mark} ${at}` })),
    nameOf,
  )
  return { rows: [...parts.rows, ...added.rows], kept: [...parts.kept, ...added.kept] }
}

/** What nobody else knows of a line of mere text goes along: its code and its rate. */
const textLine = (line: ServerDocLine & { hsnCode?: string | null }): JobLineBody =>
  present<JobLineBody>({
    id: line.id,
    description: line.sourceName || line.description || undefined,
    quantity: String(line.quantity),
    unitPricePaise: priceTyped(line),
    priceIncludesTax: line.priceIncludesTax ?? undefined,
    tradeFields: line.tradeFields ?? undefined,
    hsnCode: line.hsnCode || undefined,
    gstRateBps: line.gstRateBps,
  })

/** The lines as they are sent, or why one of them cannot be read. */
export function linesOfParts({ rows, kept }: JobParts): Built<JobLineBody[]> {
  const texts = kept.map(textLine)
  if (rows.length === 0) return { ok: true, value: texts }
  const built = buildDocLines(rows, { rate: true, tradeFields: true })
  if (!built.ok) return built
  const lines = built.value.map((line, at) =>
    present<JobLineBody>({ ...line, id: rows[at]?.lineId }),
  )
  return { ok: true, value: [...lines, ...texts] }
}
