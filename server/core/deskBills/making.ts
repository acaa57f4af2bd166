import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, changeDraft, createDraft, inputs } from '../bills/bills'
import { asPriced, atOwnPrices } from '../bills/makeDraft'
import { billInputOf, type Contents, type DeskCharge, type DeskLine } from './contents'
import { CHARGE_SIGNS, isSame, LINE_SIGNS, type Placed, rewrite, withChanges } from './rewrite'

/** What the desk wrote on a bill: all else there was written by hand. */
export interface Own {
  header: object
  lines: Placed<DeskLine>[]
  charges: Placed<DeskCharge>[]
}

/** The day stays, whatever happens to the records. */
const headerOf = ({
  lines: _lines,
  additionalCharges: _charges,
  invoiceDate: _date,
  ...header
}: Contents): object => header

/** The parts with their ids, by what each line of the bill was made from. */
function placed<Part>(
  parts: readonly Part[],
  madeFrom: readonly (Part | undefined)[],
  onBill: readonly { id?: string | null | undefined }[] | null | undefined,
): Placed<Part>[] {
  const ids = new Map(madeFrom.map((part, at) => [part, onBill?.[at]?.id]))
  return parts.map((part) => ({ part, id: ids.get(part) ?? '' }))
}

export function draftFrom(
  shop: Shop,
  origin: string,
  contents: Contents,
): { draft: Saved<Bill>; own: Own } {
  const draft = createDraft(shop, billInputOf(shop, origin, contents))
  const { lines = [], additionalCharges: charges = [] } = contents
  const input = inputs(shop).get(draft.id)
  const own = {
    header: headerOf(contents),
    lines: placed(lines, lines, input.lines),
    charges: placed(charges, charges, input.additionalCharges),
  }
  return { draft, own }
}

/** Writes on a draft what has changed since; null where nothing is left to bill. */
export function redraft(
  shop: Shop,
  invoiceId: string,
  before: Own,
  contents: Contents,
): Own | null {
  const { lines = [], additionalCharges: charges = [] } = contents
  const input = inputs(shop).get(invoiceId)
  const newLines = rewrite(input.lines, before.lines, lines, LINE_SIGNS)
  const newCharges = rewrite(input.additionalCharges ?? [], before.charges, charges, CHARGE_SIGNS)
  if (newLines.length + newCharges.length === 0) return null
  const header = headerOf(contents)
  const after = asPriced(shop, {
    ...withChanges(input, before.header, header),
    lines: atOwnPrices(
      shop,
      newLines.map(({ there }) => there),
    ),
    additionalCharges: newCharges.map(({ there }) => there),
  })
  const { dearestLines } = changeDraft(shop, invoiceId, after)
  if (dearestLines) {
    // Another price or quantity of the record is nothing that somebody took off.
    const changed = before.lines.filter(({ part }) => !lines.some((line) => isSame(line, part)))
    const ids = new Set(changed.map(({ id }) => id))
    bills(shop).change(invoiceId, { dearestLines: dearestLines.filter(({ id }) => !ids.has(id)) })
  }
  const { lines: onBill, additionalCharges } = inputs(shop).get(invoiceId)
  const partOf = <Part>({ part }: { part?: Part }) => part
  return {
    header,
    lines: placed(lines, newLines.map(partOf), onBill),
    charges: placed(charges, newCharges.map(partOf), additionalCharges),
  }
}

/** The same on a copy of the bill, whose lines have ids of their own. */
export function moved(shop: Shop, own: Own, from: string, to: string): Own {
  const rowsOn = (id: string) => {
    const { lines, additionalCharges } = inputs(shop).get(id)
    return [...lines, ...(additionalCharges ?? [])]
  }
  const copies = rowsOn(to)
  const ids = new Map(rowsOn(from).map(({ id }, at) => [id, copies[at]?.id]))
  const onCopy = <Part>(parts: readonly Placed<Part>[]) =>
    parts.map(({ part, id }) => ({ part, id: ids.get(id) ?? '' }))
  return { header: own.header, lines: onCopy(own.lines), charges: onCopy(own.charges) }
}
