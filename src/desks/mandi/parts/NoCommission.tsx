import { useAside } from '#/desks/kit/useAside'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Words } from '#/ui/Words'
import { mandiSettings } from '../client'
import { chargesNothing } from '../rules/chargesNothing'

/** Says on a new yard's first bills and pattis that the shop earns nothing on them. */
export function NoCommission({ onSet }: { onSet: () => void }) {
  const settings = useAside(mandiSettings)
  if (!settings || !chargesNothing(settings)) return null
  return (
    <>
      <Words tone="danger">{tr('No commission is set')}</Words>
      <Btn kind="ghost" label={tr('Commission & charges')} onPress={onSet} />
    </>
  )
}
