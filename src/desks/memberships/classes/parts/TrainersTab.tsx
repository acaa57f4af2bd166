/*
 * Shows what each trainer earned between two days, with a form above for saving a trainer's rate.
 * The two days are state of the tab, and changing either loads the sheet anew. Fees, commissions
 * and their total come worked out in the answer; here they are only formatted.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trc, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { TRAINER } from '../../rules/classBoxes'
import type { TrainerCommission } from '../../rules/classDesk'
import { commissionSheet, saveTrainer } from '../client'
import { Hint } from '../../parts/Hint'

/** What trainers earn on the fees of their members. */
export function TrainersTab() {
  // The first seven characters of today are the year and month, so on the 18th this starts at the
  // 01 of the same month. Passed as a function, it runs at mount and not on each draw.
  const [from, setFrom] = useState(() => `${todayIso().slice(0, 7)}-01`)
  // Both pickers fall back to the day they already had when they hand back an empty one, so the
  // load is not asked for an empty day.
  const [to, setTo] = useState(todayIso)
  // Both ends are dependencies; leaving one out would keep showing the sheet of the old period.
  const load = useLoad(() => commissionSheet(from, to), [from, to])
  return (
    <>
      <Section>{tr('Trainer commission')}</Section>
      <Hint>
        {tr(
          'A trainer earns a percentage of the fee (before GST) on the issued bills of the members named under Trainer.',
        )}
      </Hint>
      <TrainerForm />
      <DatePick
        label={trc('period', 'From')}
        value={from}
        onChange={(day) => setFrom(day || from)}
      />
      <DatePick
        label={trc('period', 'To')}
        value={to}
        min={from}
        onChange={(day) => setTo(day || to)}
      />
      <Answer costs load={load} rows={3}>
        {({ items, totalCommissionPaise }) =>
          items.length === 0 ? (
            <Hint>{tr('No trainer yet. Name a trainer on a member, or add one above.')}</Hint>
          ) : (
            <>
              {items.map((trainer) => (
                <TrainerCard key={trainer.name} trainer={trainer} />
              ))}
              <Card>
                <KV
                  strong
                  label={tr('Total commission')}
                  value={formatPaise(totalCommissionPaise)}
                />
              </Card>
            </>
          )
        }
      </Answer>
    </>
  )
}

/**
 * Not tied to the period chosen below: only a name and a rate are typed here.
 */
function TrainerForm() {
  const form = useDeskForm({
    sends: 'PUT /member-desk/trainers',
    record: 'new',
    fields: TRAINER,
    isEntry: true,
    doing: tr('change commissions'),
    send: (trainer, keyed) => saveTrainer(trainer, keyed),
    onSaved: () => undefined,
  })
  return (
    <Card gap={4} label={tr('Save trainer')}>
      <Boxes of={form} names={['name', 'rateBps']} />
      <FormFoot form={form} label={tr('Save trainer')} />
    </Card>
  )
}

/**
 * The name is the key in the list above, so it has to be unique within one answer.
 */
function TrainerCard({ trainer }: { trainer: TrainerCommission }) {
  // The rate is held in hundredths of a percent, so 1250 is shown as 12.5%. The warning hangs on
  // rated and not on the rate being 0, which keeps a rate set to 0 apart from none set.
  const { name, rateBps, rated, billCount, taxablePaise, commissionPaise } = trainer
  return (
    <Card gap={4}>
      <KV strong label={name} value={formatPaise(commissionPaise)} />
      <KV label={tr('Commission %')} value={trf('{0}%', rateBps / 100)} />
      <KV label={tr('Bills')} value={String(billCount)} />
      <KV label={tr('Fees (before GST)')} value={formatPaise(taxablePaise)} />
      {!rated && <Words tone="warning">{tr('No rate set: save one above')}</Words>}
    </Card>
  )
}
