/**
 * What these do for somebody without a GSTIN is taxed where it is done, wherever he lives: where the meal is eaten, the
 * class taught, the wedding held, where the flat stands.
 */
const DONE_HERE: Readonly<Record<'trades' | 'sections', readonly string[]>> = {
  trades: ['restaurant', 'clinic', 'realty'],
  sections: ['salon', 'gym', 'coaching', 'events'],
}

export const isTaxedHere = (
  trade: string | null | undefined,
  sections: readonly string[] | null | undefined,
): boolean =>
  DONE_HERE.trades.includes(trade ?? '') ||
  sections?.some((code) => DONE_HERE.sections.includes(code)) === true
