/*
 * Shows the form for one reminder rule: on or off, when, on which channel and in which words. It
 * keeps no copy of the rule; each control sends just the field it changed through onChange, and
 * the parent merges that and passes the rule back. The problem found by ruleProblem is shown under
 * the message field.
 */
import { tr, trk } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { CHANNEL_NAMES } from '#/money/messaging/rules/messageKinds'
import type { ReminderRule } from '../client'
import { CONSENT_CHANNELS } from '../rules/channels'
import { offsetText } from '../rules/reminderWords'
import { ruleProblem } from '../rules/ruleProblem'

const OFFSETS: readonly { kind: ReminderRule['offsetKind']; label: string }[] = [
  { kind: 'BEFORE_DUE', label: trk('Before due') },
  { kind: 'ON_DUE', label: trk('On the due day') },
  { kind: 'AFTER_DUE', label: trk('After due') },
]

interface RuleCardProps {
  rule: ReminderRule
  /** How many rules there are: pressed twice, "Remove" takes one. */
  count: number
  /**
   * Takes the changed fields only, so the caller must merge them into the rule.
   */
  onChange: (changes: Partial<ReminderRule>) => void
  onRemove: () => void
}

/** One rule as it is being changed. */
export function RuleCard({ rule, count, onChange, onRemove }: RuleCardProps) {
  const { isEnabled, offsetKind, offsetDays, channel, templateBody } = rule
  // Checked on each render, so the hint follows the typing. It covers the whole rule: a wrong
  // number of days is also reported under the message.
  const problem = ruleProblem(rule)
  // Days are hidden for "On the due day", but offsetDays stays in the rule and returns with the
  // other choices. Typed text is stripped to digits, so "1a2" gives 12 and an empty field gives 0.
  // The count is the key of the remove button: after a removal the next rule moves into this card,
  // and a new key gives it a fresh button instead of one already pressed.
  return (
    <Card>
      <ToggleRow
        first
        label={`${CHANNEL_NAMES[channel]} · ${offsetText(rule)}`}
        value={isEnabled}
        onChange={(next) => onChange({ isEnabled: next })}
      />
      <Chips>
        {OFFSETS.map(({ kind, label }) => (
          <Chip
            key={kind}
            label={tr(label)}
            active={kind === offsetKind}
            onPress={() => onChange({ offsetKind: kind })}
          />
        ))}
      </Chips>
      {offsetKind !== 'ON_DUE' && (
        <Field
          label={tr('Days')}
          keyboardType="number-pad"
          maxLength={3}
          value={String(offsetDays)}
          onChangeText={(typed) => onChange({ offsetDays: Number(typed.replace(/\D/g, '')) })}
        />
      )}
      <Chips>
        {CONSENT_CHANNELS.map((one) => (
          <Chip
            key={one}
            label={CHANNEL_NAMES[one]}
            active={one === channel}
            onPress={() => onChange({ channel: one })}
          />
        ))}
      </Chips>
      <Field
        multiline
        label={tr('Message')}
        maxLength={1000}
        value={templateBody}
        onChangeText={(next) => onChange({ templateBody: next })}
        danger={problem !== null}
        hint={problem ?? undefined}
      />
      <Chips>
        <Btn key={count} small ghost danger label={tr('Remove rule')} onPress={onRemove} />
      </Chips>
    </Card>
  )
}
