/*
 * Edits the shop's cut rules, starting from settings that the caller has already loaded.
 * `RulesForm` fills its boxes from them and saves them together with one PUT.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { saveWholesaleSettings } from '../client'
import type { WholesaleSettings } from '../types'
import { RULES } from './boxes'

interface RulesSheetProps {
  settings: WholesaleSettings
  onClose: () => void
}

/** How cuts are counted, and from when a roll is a remnant. */
export const RulesSheet = ({ settings, onClose }: RulesSheetProps) => (
  <FormSheet title={tr('Cut rules')} onClose={onClose}>
    <RulesForm settings={settings} />
  </FormSheet>
)

function RulesForm({ settings }: Pick<RulesSheetProps, 'settings'>) {
  const form = useDeskForm({
    sends: 'PUT /garments/wholesale/settings',
    record: 'rules',
    fields: RULES,
    start: settings,
    doing: tr('change the cut rules'),
    // The step and the remnant limit may be left blank, and a blank one is sent as '0'. For the
    // step that means cuts count as measured; for the limit, that no length lies below it.
    send: ({ cutStepMetres, fentBelowMetres, ...rules }, keyed) =>
      saveWholesaleSettings(
        { ...rules, cutStepMetres: cutStepMetres ?? '0', fentBelowMetres: fentBelowMetres ?? '0' },
        keyed,
      ),
    tell: () => tr('Cut rules'),
  })
  return (
    <>
      <Boxes of={form} names={['cutStepMetres', 'cutMode', 'fentBelowMetres', 'agentRateBps']} />
      <FormFoot form={form} />
    </>
  )
}
