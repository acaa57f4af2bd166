/*
 * Lets the user edit the shop's reminder rules as one draft and save them together. The loaded
 * rules go into useDraft, the cards change that draft, and saving sends the full list before
 * loading it again. Above the rules it shows the shop's reminder controls, which are changed
 * elsewhere through onAlertSettings, and how many customers have agreed.
 */
import { useEffect } from 'react'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { CHANNEL_NAMES } from '#/money/messaging/rules/messageKinds'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { useDraft } from '#/money/parts/useDraft'
import { useBooking } from '#/ui/page/useBooking'
import {
  type ConsentSummary,
  consentSummary,
  putReminderRules,
  type ReminderRule,
  type ReminderRules,
  reminderRules,
} from '../client'
import { REMINDER_PLACEHOLDERS } from '../rules/placeholders'
import { ruleProblem } from '../rules/ruleProblem'
import { RuleCard } from './RuleCard'

/**
 * At this many rules the add button is disabled.
 */
const MOST_RULES = 20

/**
 * Starts switched off, so adding and saving a rule does not put it to work until it is turned on.
 * The words in double braces are placeholders and must stay as they are in a translation.
 */
const newRule = (): ReminderRule => ({
  isEnabled: false,
  offsetKind: 'AFTER_DUE',
  offsetDays: 3,
  channel: 'whatsapp',
  templateBody: tr(
    'Namaste {{customerName}}, {{amountDue}} on bill {{invoiceNumber}} was due on {{dueDate}}. Please pay when you can.',
  ),
})

interface RulesProps {
  online: boolean
  onAlertSettings: () => void
  onTyped: (isTyped: boolean) => void
}

/** When a bill is asked for, on which channel, and in which words. */
export function Rules({ online, onAlertSettings, onTyped }: RulesProps) {
  const load = useLoad(reminderRules)
  // Loaded apart from the rules; its card is left out until the data is there, and the rules do
  // not wait for it.
  const { data: consents } = useLoad(consentSummary)
  const { value, changed, change, settle, isTyped } = useDraft(load.data)
  const { busy, book } = useBooking({
    form: 'reminder rules',
    doing: tr('change reminder rules'),
    failed: tr('Could not save'),
  })
  // Tells the screen whenever the draft becomes changed or unchanged. Whatever onTyped returns is
  // handed to React as the effect's cleanup, so it should return nothing.
  useEffect(() => onTyped(isTyped), [isTyped, onTyped])

  // Empty until the rules have loaded, so the code below needs no check for a missing draft.
  const rules = value?.rules ?? []
  // Takes the full new list. Cards are keyed by position: taking out the second of three rules
  // leaves the first and third, and the third is then drawn as card 1.
  const setRules = (next: readonly ReminderRule[]) => change({ rules: next })
  // If booking fails, the draft stays as typed. After a success, load.data takes on the saved
  // rules before the draft is settled, so the old list is not left there while the reload runs.
  const save = async () => {
    if (!(await book((keyed) => putReminderRules(rules, keyed), { replaces: true }))) return
    if (value) load.setData(value)
    settle(changed)
    alert(tr('Saved'), tr('Nothing is sent until someone taps "Send due now".'))
    await load.reload()
  }
  return (
    <LoadedTab
      load={load}
      refused={tr('Your role cannot see the reminder rules. Ask the owner.')}
      rows={3}
    >
      {(loaded) => (
        <>
          <Controls controls={loaded.controls} onChange={onAlertSettings} />
          {consents && <Consents summary={consents} />}
          <Section>{tr('Rules')}</Section>
          <Note>{trf('A message may only use {0}.', REMINDER_PLACEHOLDERS.join(' '))}</Note>
          {rules.map((rule, at) => (
            <RuleCard
              // A rule has no name of its own before it is saved, and none is ever moved.
              key={at}
              rule={rule}
              count={rules.length}
              onChange={(changes) =>
                setRules(rules.map((one, i) => (i === at ? { ...one, ...changes } : one)))
              }
              onRemove={() => setRules(rules.filter((_, i) => i !== at))}
            />
          ))}
          {loaded.rules.length === 0 && (
            <Note>{tr('No rules yet. Add one — it starts switched off.')}</Note>
          )}
          <Btn
            ghost
            label={tr('+ Add a rule')}
            disabled={rules.length >= MOST_RULES}
            onPress={() => setRules([...rules, newRule()])}
          />
          <Btn
            label={tr('Save rules')}
            disabled={!online || rules.some((rule) => ruleProblem(rule) !== null)}
            busy={busy}
            onPress={() => void save()}
          />
        </>
      )}
    </LoadedTab>
  )
}

interface ControlsProps {
  controls: ReminderRules['controls']
  onChange: () => void
}

function Controls({ controls, onChange }: ControlsProps) {
  const { quietHoursStart, quietHoursEnd } = controls
  // Quiet hours need both a start and an end; with one of them missing the line says there are
  // none.
  const facts = [
    controls.customerReminderConsentRequired
      ? tr('Only customers who agreed are contacted.')
      : tr('Customers are contacted without asking first.'),
    quietHoursStart && quietHoursEnd
      ? trf('Quiet from {0} to {1}.', quietHoursStart, quietHoursEnd)
      : tr('No quiet hours.'),
    trf('At most {0} a day per customer.', controls.maxPerContactPerDay),
  ]
  return (
    <Card style={{ gap: 8 }}>
      <Body strong>
        {controls.receivableRemindersEnabled
          ? tr('Reminders are ON')
          : tr('Reminders are OFF — nothing is ever queued')}
      </Body>
      <Body dim>{facts.join(' ')}</Body>
      <Btn small ghost label={tr('Change in Notifications')} onPress={onChange} />
    </Card>
  )
}

/**
 * The totals come from the summary as given and are not added up from the channels listed below
 * them.
 */
function Consents({ summary }: { summary: ConsentSummary }) {
  return (
    <Card style={{ gap: 4 }}>
      <Body strong>{tr('Customers who agreed')}</Body>
      <Body>
        {trf(
          '{0} said yes · {1} said no · {2} not asked',
          summary.grantedCount,
          summary.optedOutCount,
          summary.unknownCount,
        )}
      </Body>
      {summary.byChannel.map(({ channel, grantedCount, optedOutCount, unknownCount }) => (
        <Body key={channel} dim>
          {trf(
            '{0}: {1} yes · {2} no · {3} not asked',
            CHANNEL_NAMES[channel],
            grantedCount,
            optedOutCount,
            unknownCount,
          )}
        </Body>
      ))}
      <Body dim>{tr('Ask a customer from their page in Customers.')}</Body>
    </Card>
  )
}
