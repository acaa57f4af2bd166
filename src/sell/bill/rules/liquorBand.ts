import { trk } from '#/i18n/tr'

/** Stands over the liquor lines of a bill, on paper in English. */
export const LIQUOR_BAND = 'Liquor - No GST. State VAT/excise applies.'

export const LIQUOR_NEEDS_BAR = trk(
  'Liquor can be billed only when bar mode is on. Remove the liquor lines or switch bar mode on.',
)

interface LiquorLine {
  isLiquor?: boolean | undefined
  /** Before tax. */
  taxableAmountPaise?: number | null
}

export const splitLiquor = <Line extends Pick<LiquorLine, 'isLiquor'>>(
  lines: readonly Line[],
): { food: Line[]; liquor: Line[] } => ({
  food: lines.filter(({ isLiquor }) => !isLiquor),
  liquor: lines.filter(({ isLiquor }) => isLiquor),
})

export const liquorTotalPaise = (lines: readonly LiquorLine[]): number =>
  splitLiquor(lines).liquor.reduce((sum, line) => sum + (line.taxableAmountPaise ?? 0), 0)

/** Why the bill is refused; to be translated. */
export const liquorStop = (
  barMode: boolean,
  lines: readonly Pick<LiquorLine, 'isLiquor'>[],
): string | null => (!barMode && lines.some(({ isLiquor }) => isLiquor) ? LIQUOR_NEEDS_BAR : null)
