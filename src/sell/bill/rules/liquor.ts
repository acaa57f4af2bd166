import { trk } from '../../../i18n/tr'

/** Liquor carries no GST but the state's own tax, so a bill keeps it in a section of its own. */

export const LIQUOR_BAND = trk('Liquor - No GST. State VAT/excise applies.')
export const LIQUOR_NEEDS_BAR = trk(
  'Liquor can be billed only when bar mode is on. Remove the liquor lines or switch bar mode on.',
)

interface MaybeLiquor {
  isLiquor?: boolean | undefined
}

export const splitLiquor = <Line extends MaybeLiquor>(
  lines: readonly Line[],
): { food: Line[]; liquor: Line[] } => ({
  food: lines.filter((line) => !line.isLiquor),
  liquor: lines.filter((line) => line.isLiquor),
})

export const liquorTotalPaise = (
  lines: readonly (MaybeLiquor & { taxableAmountPaise?: number | null | undefined })[],
): number =>
  splitLiquor(lines).liquor.reduce((sum, line) => sum + (line.taxableAmountPaise ?? 0), 0)

export const liquorStop = (barMode: boolean, lines: readonly MaybeLiquor[]): string | null =>
  !barMode && splitLiquor(lines).liquor.length > 0 ? LIQUOR_NEEDS_BAR : null
