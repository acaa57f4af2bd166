/*
 * Lets a coaching fee that does not recur be agreed in parts before somebody is enrolled. The
 * count, the gap and the start day go to the server, which answers with rows of amounts and days;
 * days moved by hand are laid over those rows. The parent hears of each stage through onChange:
 * null while switched off, "asking" while rows are awaited, then the rows themselves. The same
 * merged rows are drawn and reported, so the form sends what is seen.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { DatePick } from '#/desks/kit/DatePick'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { FormLabel } from '#/ui/form/FormLabel'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { previewInstalments } from '../../client'
import type { FeePlan, PlannedInstalment } from '../../rules/enrolment'

type Agreed = readonly PlannedInstalment[] | 'asking' | null

interface InstalmentsPickerProps {
  plan: Pick<FeePlan, 'id' | 'section' | 'billingMode'>
  startOn: string
  /** What a form that is opened again was left with. */
  value?: Agreed
  /**
   * Null for a fee that is paid at once. "asking" from the moment on which the switch is on, or a choice has
   * changed, until the rows of just these choices are there: nobody is enrolled meanwhile.
   */
  onChange: (rows: Agreed) => void
}

/** The fee of a course in parts, each with its day. */
export const InstalmentsPicker = (props: InstalmentsPickerProps) =>
  props.plan.section === 'coaching' && props.plan.billingMode !== 'recurring' ? (
    <Picker {...props} />
  ) : null

const COUNTS = ['2', '3', '4', '5', '6', '8', '10', '12'] as const
const GAPS = ['1', '2', '3', '6'] as const

function Picker({ plan: { id }, startOn, value = null, onChange }: InstalmentsPickerProps) {
  // Any value but null means that the switch was on when the form was left.
  const [isOn, setOn] = useState(value !== null)
  // Takes the count from the rows that were agreed: four rows choose '4'. With no rows, or a
  // number that is not offered, such as 7, it starts at 3.
  const [count, setCount] = useState<string>(
    () => COUNTS.find((one) => Number(one) === value?.length) ?? '3',
  )
  const [gap, setGap] = useState<string>(GAPS[0])
  /** The days that somebody moved, under the number of the row; another choice plans them anew. */
  const [moved, setMoved] = useState<Readonly<Record<number, string>>>(() =>
    Array.isArray(value) ? Object.fromEntries(value.map((row, at) => [at, row.dueOn])) : {},
  )
  // While the switch is off there is no loader, so nothing is asked of the server.
  const load = useLoad(
    isOn
      ? () => previewInstalments(id, { count: Number(count), gapMonths: Number(gap), startOn })
      : null,
    [isOn, count, gap, startOn],
  )
  const { data } = load
  // An effect event sees the latest onChange without being a dependency. Were onChange listed
  // below, a parent that passes a new function on each render would set the effect off again and
  // again.
  const tell = useEffectEvent(onChange)
  useEffect(() => {
    // Being switched off is not told from here but by the switch itself, so a picker that opens
    // switched off does not call onChange.
    if (isOn) tell(data ? withDays(data.items, moved) : 'asking')
  }, [isOn, data, moved])

  // Wraps a setter so that a new count or gap also drops the moved days: they are stored by row
  // number, and row 2 of three monthly parts is not the same as row 2 of six quarterly ones.
  const choose = (set: (next: string) => void) => (next: string) => {
    set(next)
    setMoved({})
  }
  return (
    <Card gap={6} label={tr('Instalments')}>
      <ToggleLine
        value={isOn}
        onChange={(next) => {
          setOn(next)
          setMoved({})
          if (!next) onChange(null)
        }}
      >
        <Body>{tr('Pay the fee in instalments')}</Body>
      </ToggleLine>
      {isOn && (
        <>
          <FormLabel>{tr('How many instalments')}</FormLabel>
          <Chips
            options={COUNTS.map((one) => [one, one] as const)}
            value={count}
            onChange={choose(setCount)}
          />
          <FormLabel>{tr('Gap between them')}</FormLabel>
          <Chips
            options={GAPS.map(
              (one) => [one, one === '1' ? tr('1 month') : trf('{0} months', one)] as const,
            )}
            value={gap}
            onChange={choose(setGap)}
          />
          <Answer
            load={load}
            rows={2}
            offline={tr(
              'The amounts come from the server. Without the internet, switch the instalments off to enrol now.',
            )}
          >
            {({ items, totalPaise }) => (
              <>
                <Rows
                  items={withDays(items, moved)}
                  onMove={(at, day) => setMoved((now) => ({ ...now, [at]: day }))}
                />
                <Body strong>{`${tr('Fee in all')}: ${formatPaise(totalPaise)}`}</Body>
              </>
            )}
          </Answer>
          <Words tone="quiet">
            {tr(
              'The first instalment is billed now, on the day of joining. Each later one is made into a draft bill when you press it.',
            )}
          </Words>
        </>
      )}
    </Card>
  )
}

/**
 * Lays the moved days over the planned ones and leaves the rest alone. Planned 1 March, 1 April
 * and 1 May with { 1: '2027-04-10' } become 1 March, 10 April and 1 May. The first row keeps its
 * planned day even if moved has an entry for it, since it is billed on joining.
 */
const withDays = (
  items: readonly PlannedInstalment[],
  moved: Readonly<Record<number, string>>,
): PlannedInstalment[] =>
  items.map((row, at) => ({ ...row, dueOn: (at > 0 && moved[at]) || row.dueOn }))

interface RowsProps {
  items: readonly PlannedInstalment[]
  onMove: (at: number, day: string) => void
}

/**
 * Expects rows with the moved days already in them, because each day picker takes the row before
 * as its earliest day. Clearing a picker gives an empty day, and then the day on show is kept.
 */
const Rows = ({ items, onMove }: RowsProps) =>
  items.map(({ amountPaise, dueOn }, at) => (
    <Card key={at} gap={4}>
      <Body strong>{dotted([String(at + 1), formatPaise(amountPaise)])}</Body>
      {at === 0 ? (
        <Words>{fmtDay(dueOn)}</Words>
      ) : (
        <DatePick
          label={trf('Due date of instalment {0}', at + 1)}
          value={dueOn}
          min={items[at - 1]?.dueOn}
          onChange={(day) => onMove(at, day || dueOn)}
        />
      )}
    </Card>
  ))
