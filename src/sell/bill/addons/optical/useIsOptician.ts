/*
 * True for a retail shop with the optical section; false while sections are unknown.
 */
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'

export function useIsOptician(): boolean {
  const trade = useTrade()
  const sections = useSections()
  return trade === 'retail' && (sections ?? []).includes('optical')
}
