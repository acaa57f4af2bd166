/*
 * Lets the owner set how points are earned, used and ended. The saved settings are loaded first
 * and then fill the form, which sends all of them back together. The notes under the boxes depend
 * on whether the shop charges GST.
 */
import { useNoGst } from '#/billing/useSeller'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { useLoad } from '#/ui/page/useLoad'
import { getLoyaltySettings } from '../../client'
import type { LoyaltySettings } from '../../rules/offers'
import { saveLoyaltySettings } from '../client'
import { POINTS } from './boxes'

/**
 * The form is drawn from inside the answer, because it takes its starting values from the loaded
 * settings and has none to begin with before that.
 */
export function PointsRules() {
  const rules = useLoad(getLoyaltySettings)
  return <Answer load={rules}>{(settings) => <RulesForm settings={settings} />}</Answer>
}

function RulesForm({ settings }: { settings: LoyaltySettings }) {
  const form = useDeskForm({
    sends: 'PUT /loyalty/settings',
    record: 'rules',
    fields: POINTS,
    start: settings,
    doing: tr('change the offers'),
    // Three fields may be blank and get their meaning here: the switch counts as off, the least
    // points as 0, and the days as null, which is no end. The other rules go through as they are.
    send: ({ enabled, minRedeemPoints, expiryDays, ...rules }, keyed) =>
      saveLoyaltySettings(
        {
          ...rules,
          enabled: enabled ?? false,
          minRedeemPoints: minRedeemPoints ?? 0,
          expiryDays: expiryDays || null,
        },
        keyed,
      ),
    onSaved: () => alert(tr('Saved')),
  })
  // The switch is no text box, so it is wired by hand. Not yet set, it shows as off, which is also
  // what would be sent.
  const { label, value, onChange } = form.of('enabled')
  // Without GST the notes on what points do to the tax would make no sense, so only the one on
  // when points are earned stays.
  const noGst = useNoGst()
  return (
    <Card gap={4}>
      <ToggleRow first label={label} value={value ?? false} onChange={onChange} />
      <Boxes
        of={form}
        names={['earnPoints', 'earnPerPaise', 'redeemValuePaise', 'minRedeemPoints']}
      />
      {/* Too long a question to stand in its box. */}
      <TextBox {...form.of('expiryDays')} example="" />
      {noGst ? (
        <Body dim>{tr('A bill earns points once it is fully paid.')}</Body>
      ) : (
        <>
          <Body dim>
            {tr(
              'Points used on a bill come off BEFORE GST, like a discount — so the GST on that bill is less too. A bill earns points once it is fully paid.',
            )}
          </Body>
          <Body dim>
            {tr(
              'Points used take their full value off the prices as quoted. Where those include GST, the discount row on the bill shows the part before GST, so it can be a little less.',
            )}
          </Body>
        </>
      )}
      <Body dim>
        {tr(
          'Only bills made after points are switched on earn them. Bills made earlier never earn points.',
        )}
      </Body>
      <FormFoot form={form} />
    </Card>
  )
}
