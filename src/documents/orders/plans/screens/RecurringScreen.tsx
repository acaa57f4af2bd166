/*
 * Lists the recurring plans, or all their runs, beside the one plan that is open. What is open is
 * kept as an id, and the plan itself is looked up in the loaded list, so the list and the record
 * show the same data. Saving the form and acting on the detail both end in `changed`, which
 * updates that list at once and then loads it again. The runs tab loads and changes its own data.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { ListRows } from '#/documents/sales/parts/ListRows'
import { useOpenRecord } from '#/documents/sales/parts/useOpenRecord'
import { WhileOnline } from '#/documents/sales/parts/WhileOnline'
import {
  listPlans,
  listRuns,
  type RecurringRun,
  type RecurringPlan,
} from '#/documents/orders/client'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { RunCard } from '../parts/RunCard'
import { cycleText, planTag } from '../rules/planTags'
import { PlanDetail } from './PlanDetail'
import { PlanForm } from './PlanForm'

interface RecurringScreenProps {
  /** The same for as long as the screen is open. */
  visit: object
  onBack: () => void
  /** Opens the draft bill with this id on the server. */
  onOpenInvoice: (invoiceId: string) => void
}

type Tab = 'plans' | 'runs'

const offlineWords = (): string =>
  tr(
    'Recurring plans run on the server, which makes each draft bill when it falls due. Reconnect to see them.',
  )

/**
 * A plan that is not active passes false in place of its next date, since none is due. The line
 * for a monthly plan of Hotel Sagar begins "Hotel Sagar · Monthly".
 */
function aboutPlan(plan: RecurringPlan): string {
  const { customerName, cycle, isActive, nextRunAt } = plan
  const { lines } = plan.invoiceTemplate
  return dotted([
    customerName,
    cycleText(cycle),
    isActive && trf('next {0}', fmtDay(nextRunAt)),
    lines.length === 1 ? tr('1 item') : trf('{0} items', lines.length),
  ])
}

/** Customers who are billed the same on a schedule. */
export function RecurringScreen({ visit, onBack, onOpenInvoice }: RecurringScreenProps) {
  const [tab, setTab] = useState<Tab>('plans')
  const plans = useLoadOnline(listPlans, [])
  const { online, reload } = plans
  const { open, show, choose, back } = useOpenRecord(visit, null)
  // Null both when nothing is open and when a new plan is being written, so `one` stands for a
  // plan that has an id.
  const one = open === 'new' || !open ? null : open
  // Undefined until the list has loaded, or when the id is not in it. Then neither the form for a
  // change nor the detail is shown.
  const plan = plans.data?.items.find(({ id }) => id === one?.id)
  // Takes a plan from the form as well as from the detail. A known id is replaced in its place,
  // and an unknown one, such as a plan just created, goes to the front.
  const changed = (saved: RecurringPlan) => {
    // With `edit` false the record turns from the form to the detail. For a new plan this also
    // swaps 'new' for the id that the server gave.
    show({ id: saved.id, edit: false })
    plans.setData((now) => {
      const others = now?.items ?? []
      const items = others.some(({ id }) => id === saved.id)
        ? others.map((other) => (other.id === saved.id ? saved : other))
        : [saved, ...others]
      // Page counts already loaded are kept as they are, even when a plan was added, until the
      // reload brings new ones. With nothing loaded, the single saved plan gives a total of 1.
      return { items, pagination: now?.pagination ?? { total: items.length, totalPages: 1 } }
    })
    // The saved plan is already on show; loading again fetches what the server changed besides,
    // such as the next run after a draft is made.
    void reload()
  }
  // The form is for a new plan, or for a found plan opened with `edit`; otherwise the detail shows
  // if there is a plan. The keys matter because the form reads its first draft once: another id
  // mounts a fresh form and does not carry over what was typed. The form stands outside
  // WhileOnline, unlike the detail, so it stays on screen without a connection.
  const record =
    open === 'new' || (one?.edit && plan) ? (
      <PlanForm
        key={one?.id ?? 'new'}
        existing={one ? plan : undefined}
        online={online}
        onBack={back}
        onSaved={changed}
      />
    ) : (
      one &&
      plan && (
        <DocFrame
          title={plan.name}
          sub={tr('Draft bills on a schedule · you issue them')}
          onBack={back}
          online={online}
        >
          <WhileOnline online={online} note={offlineWords()}>
            <PlanDetail
              key={plan.id}
              plan={plan}
              onEdit={() => show({ id: plan.id, edit: true })}
              onChanged={changed}
              onOpenInvoice={onOpenInvoice}
            />
          </WhileOnline>
        </DocFrame>
      )
    )
  // There are two ways back: `back` belongs to the open record, while onBack belongs to the whole
  // screen.
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={tr('Recurring billing')}
          sub={tr('Draft bills on a schedule · you issue them')}
          onBack={onBack}
          online={online}
          action={{ label: tr('New'), onPress: () => choose('new') }}
        >
          {online ? (
            <>
              <Chips
                options={[
                  ['plans', tr('Plans')],
                  ['runs', tr('Runs')],
                ]}
                value={tab}
                onChange={setTab}
              />
              {tab === 'runs' ? (
                <Runs onOpenInvoice={onOpenInvoice} />
              ) : (
                <ListRows
                  list={plans}
                  of="plans"
                  empty={{
                    title: tr('No recurring plans'),
                    body: tr(
                      'Bill a customer the same items every month — the draft is made for you, and you issue it.',
                    ),
                    actionLabel: tr('+ New plan'),
                    onAction: () => choose('new'),
                  }}
                  renderRow={(listed) => (
                    <DocRow
                      key={listed.id}
                      title={listed.name}
                      sub={aboutPlan(listed)}
                      tag={planTag(listed)}
                      onPress={() => choose({ id: listed.id, edit: false })}
                    />
                  )}
                />
              )}
            </>
          ) : (
            <Note>{offlineWords()}</Note>
          )}
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}

/**
 * Puts the later day first: for 31 January against 28 February the result is 1, so February goes
 * ahead. Equal times give 0 and keep the order in which they came.
 */
const latestFirst = (a: RecurringRun, b: RecurringRun): number =>
  a.scheduledFor < b.scheduledFor ? 1 : a.scheduledFor > b.scheduledFor ? -1 : 0

/**
 * Mounted only while its tab is chosen and there is a connection, so its list and its booking
 * start anew on each return to the tab.
 */
function Runs({ onOpenInvoice }: Pick<RecurringScreenProps, 'onOpenInvoice'>) {
  // The answer is copied before sorting, because sort reorders an array in place.
  const runs = useLoadOnline(async () => ({ items: [...(await listRuns())].sort(latestFirst) }), [])
  // Made here and not in the card, so that one working run holds back the buttons of all the
  // others.
  const steps = useBooking({ form: 'runs', why: errText })
  return (
    <ListRows
      list={runs}
      of="runs"
      empty={{
        title: tr('No runs yet'),
        body: tr('Each plan makes a run every time it falls due. They appear here.'),
      }}
      renderRow={(run) => (
        <RunCard
          key={run.id}
          run={run}
          planName={run.plan?.name}
          steps={steps}
          onChanged={(changed) =>
            runs.setData((now) => ({
              items: (now?.items ?? []).map((one) => (one.id === changed.id ? changed : one)),
            }))
          }
          onOpenInvoice={onOpenInvoice}
        />
      )}
    />
  )
}
