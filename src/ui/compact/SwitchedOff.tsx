import { tr } from '#/i18n/tr'
import { useWay } from '../page/ways'
import { Btn } from './Btn'
import { Note } from './Note'
import { switchedOffWords } from './whyFailed'

/** What leads to the switches, for an empty state that has words of its own. */
export const useModulesWay = () => ({
  actionLabel: tr('Modules'),
  onAction: useWay({ name: 'modules' }),
})

/** Stands in place of what the shop has switched off. */
export function SwitchedOff() {
  const { actionLabel, onAction } = useModulesWay()
  return (
    <>
      <Note whole>{switchedOffWords()}</Note>
      {onAction && <Btn kind="ghost" label={actionLabel} onPress={onAction} />}
    </>
  )
}
