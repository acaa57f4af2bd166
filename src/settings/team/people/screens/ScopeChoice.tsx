/*
 * Lets somebody choose between all records and only a person's own, with one extra switch for the
 * second case. It keeps no state: each press sends a whole new scope up through onChange, and the
 * parent hands it back as the scope to show.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Section } from '#/ui/page/Section'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { RECORD_SCOPE_ROW as ROW, type RecordScope } from '#/settings/team/rules/recordScope'

interface ScopeChoiceProps {
  /** Null for somebody who has not joined yet. */
  scope: RecordScope | null
  onChange: (scope: RecordScope) => void
}

/** Whether a person sees everybody's customers and bills. */
export function ScopeChoice({ scope, onChange }: ScopeChoiceProps) {
  return (
    <View style={{ marginTop: 18 }}>
      <Section>{tr(ROW.label)}</Section>
      {scope ? <Choice scope={scope} onChange={onChange} /> : <Body dim>{tr(ROW.afterJoin)}</Body>}
    </View>
  )
}

function Choice({ scope, onChange }: { scope: RecordScope } & Pick<ScopeChoiceProps, 'onChange'>) {
  // Any value other than 'OWN' is shown as all records.
  const isOwn = scope.recordScope === 'OWN'
  // Choosing all also switches billAnyCustomer off, as the switch is hidden then. Going from OWN
  // with true to ALL and back to OWN therefore ends at false, and it has to be switched on anew.
  // Pressing OWN while it is already chosen keeps the switch as it is.
  return (
    <>
      <Chips>
        <Chip
          label={tr(ROW.all)}
          active={!isOwn}
          onPress={() => onChange({ recordScope: 'ALL', billAnyCustomer: false })}
        />
        <Chip
          label={tr(ROW.own)}
          active={isOwn}
          onPress={() => onChange({ ...scope, recordScope: 'OWN' })}
        />
      </Chips>
      <Body style={{ marginTop: 8 }}>{tr(isOwn ? ROW.explainOwn : ROW.explainAll)}</Body>
      {isOwn && (
        <ToggleRow
          first
          label={tr(ROW.anyCustomer)}
          sub={tr(ROW.explainAnyCustomer)}
          value={scope.billAnyCustomer}
          onChange={(billAnyCustomer) => onChange({ ...scope, billAnyCustomer })}
        />
      )}
    </>
  )
}
