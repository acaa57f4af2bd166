/*
 * Checks that two changes to the suggested terms, started together, are both kept in the store.
 */
import { expect, it } from 'vitest'
import { setSuggestedTerms, suggestedTermsOn } from './suggestedTerms'

it('keeps both of two quick taps', async () => {
  const kinds = ['invoice', 'quotation', 'challan'] as const
  // Neither call waits for the other. Without the queue both could read the same stored choice,
  // and the later write would drop the earlier one.
  await Promise.all([
    setSuggestedTerms('invoice', false, kinds),
    setSuggestedTerms('quotation', false, kinds),
  ])
  // The third kind was never switched, so its true also shows that a toggle leaves the other kinds
  // on.
  expect(await Promise.all(kinds.map(suggestedTermsOn))).toEqual([false, false, true])
})
