import { tr } from '#/i18n/tr'
import { useSections } from '#/trade/useSections'
import { Words } from '#/ui/Words'

/** Whoever takes the tubes of a salon out by hand would have them leave twice. */
export function UsedInVisits() {
  if (!useSections()?.includes('salon')) return null
  return (
    <Words tone="quiet">
      {tr(
        'What you typed under "Products used in one sitting" leaves the stock with each visit. Don\'t take it out here, too.',
      )}
    </Words>
  )
}
