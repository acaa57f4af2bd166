/*
 * Lets a shop set what work earns, for one person or for everyone, and lists the saved rules with
 * a way to remove each. The form holds the person, the mode and both rates; the mode decides which
 * rate is shown and which is sent. The staff list serves the choice of a person and gives the
 * rules their names.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { deleteStaffRule, saveStaffRule, type StaffMember, type StaffRule } from '../client'
import { STAFF_RULE } from '../rules/staffBoxes'
import { RemoveLine } from './RemoveLine'

interface StaffRulesProps {
  staff: readonly StaffMember[]
  rules: readonly StaffRule[]
}

/**
 * A function, so that the word is translated at each use and not once when the module loads.
 */
const everyone = () => tr('Everyone')

/**
 * `rateBps` counts hundredths of a percent: 750 gives "7.5%". Any mode but PERCENT is read as a
 * flat amount.
 */
const rateWords = (rule: StaffRule): string =>
  rule.mode === 'PERCENT'
    ? `${rule.rateBps / 100}%`
    : `${formatPaise(rule.flatPaise)} ${tr('for each unit')}`

/** What the work earns whoever did it. */
export function StaffRules({ staff, rules }: StaffRulesProps) {
  const form = useDeskForm({
    sends: 'PUT /staff/rates',
    record: 'new',
    isEntry: true,
    keeps: ['staffId', 'mode'],
    fields: STAFF_RULE,
    doing: tr('change staff commission'),
    // Only the rate of the chosen mode goes out, so a value left in the hidden box is not saved.
    // For everyone, `staffId` is left out altogether.
    send: ({ staffId, mode, rateBps, flatPaise }, keyed) =>
      saveStaffRule(
        {
          ...(staffId && { staffId }),
          ...(mode === 'PERCENT' ? { mode, rateBps } : { mode, flatPaise }),
        },
        keyed,
      ),
  })
  // The chips need a string, so null is shown as '' and a chosen '' is turned back into null.
  const whose = form.of('staffId')
  // A rule whose person is not in `staff` reads "Someone"; this also happens while the staff list
  // is still loading, as the caller then passes an empty one.
  const nameOf = ({ staffId }: StaffRule): string =>
    staffId ? (staff.find(({ id }) => id === staffId)?.name ?? tr('Someone')) : everyone()
  return (
    <Card>
      <Body dim>
        {tr(
          "A person's own rule wins over the everyone rule. A % is of the value before GST; an amount is paid for each unit sold.",
        )}
      </Body>
      <View style={{ marginTop: 12 }}>
        <Chips
          options={[['', everyone()], ...staff.map(({ id, name }) => [id, name] as const)]}
          value={whose.value ?? ''}
          onChange={(id) => whose.onChange(id || null)}
        />
      </View>
      <Boxes of={form} names={['mode', form.values.mode === 'PERCENT' ? 'rateBps' : 'flatPaise']} />
      <FormFoot form={form} label={tr('Save rule')} />
      {rules.length === 0 && <Body dim>{tr('No rules yet: nobody earns commission.')}</Body>}
      {rules.map((rule, at) => (
        <RemoveLine
          key={rule.id}
          first={at === 0}
          title={nameOf(rule)}
          sub={rateWords(rule)}
          asks={tr('Remove this rule?')}
          note={tr('What was earned until now stays due.')}
          sends={`DELETE /staff/rates/${rule.id}`}
          send={(keyed) => deleteStaffRule(rule.id, keyed)}
        />
      ))}
    </Card>
  )
}
