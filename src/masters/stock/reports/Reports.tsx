/*
 * Lets one stock report be chosen and loads it from the server, or says that a connection is
 * needed. Reports picks a tab component by the chosen key, and that tab hands a request to Answer.
 * Answer shows a waiting note, a failure with a retry, or the answer passed to a body from
 * reportBodies. The tabs for value and movement hold choices of their own, which are part of what
 * they ask.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Note } from '#/ui/compact/Note'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { useLoad } from '#/ui/page/useLoad'
import {
  ageingReport,
  lossReport,
  movementReport,
  overstockReport,
  stockValueAt,
} from '../inventory/client'
import { ReadFailed } from '../parts/ReadFailed'
import { Ages, Losses, Movement, Overstock, Worth } from './reportBodies'

const DAYS = ['30', '60', '90', '180'] as const

const REPORTS = ['loss', 'value', 'ageing', 'dead', 'over'] as const
type Report = (typeof REPORTS)[number]

/** The stock reports, one at a time. Whoever asks for another one sees nothing of the last. */
export function Reports({ online }: { online: boolean }) {
  // This stands above the early return, as hooks must run on every render. The chosen report so
  // outlives a spell offline, while the choices inside a tab do not.
  const [report, setReport] = useState<Report>('loss')
  if (!online) {
    return (
      <Note>
        {tr(
          'Stock reports need a connection — they add up every sale and purchase on every device.',
        )}
      </Note>
    )
  }
  // Each key has a component of its own, so React unmounts the old tab on a change. Coming back to
  // the stock value starts again at purchase price without GST.
  const Shown = {
    loss: LossTab,
    value: ValueTab,
    ageing: AgeTab,
    dead: MovementTab,
    over: OverTab,
  }[report]
  return (
    <>
      <Chips
        label={tr('Reports')}
        items={[
          { key: 'loss', label: tr('Loss by reason') },
          { key: 'value', label: tr('Stock value') },
          { key: 'ageing', label: tr('Stock age') },
          { key: 'dead', label: tr('Fast / slow / dead') },
          { key: 'over', label: tr('Overstock') },
        ]}
        value={report}
        onChange={setReport}
      />
      <Shown />
    </>
  )
}

interface AnswerProps<T> {
  ask: () => Promise<T>
  /** All that the answer depends on. */
  question?: readonly unknown[]
  children: (answer: T) => ReactNode
}

function Answer<T>({ ask, question = [], children }: AnswerProps<T>) {
  const { data, error, reload } = useLoad(ask, question)
  // Data is looked at before the error, so an answer that is there stays on show even when an
  // error is set beside it.
  if (data !== undefined) return children(data)
  return error ? <ReadFailed error={error} onRetry={reload} /> : <Note>{tr('Reading…')}</Note>
}

const LossTab = () => (
  <Answer ask={() => lossReport()}>{(report) => <Losses report={report} />}</Answer>
)

const AgeTab = () => <Answer ask={ageingReport}>{(report) => <Ages report={report} />}</Answer>

const OverTab = () => (
  <Answer ask={overstockReport}>{(report) => <Overstock report={report} />}</Answer>
)

function ValueTab() {
  const [basis, setBasis] = useState<'purchase' | 'sale'>('purchase')
  // Both choices are listed in question below as well as used in ask; one missing there would
  // leave the old sum under a new setting.
  const [withGst, setWithGst] = useState(false)
  return (
    <>
      <Chips
        label={tr('Stock value')}
        items={[
          { key: 'purchase', label: tr('At purchase price') },
          { key: 'sale', label: tr('At sale price') },
        ]}
        value={basis}
        onChange={setBasis}
      />
      <Card flush style={styles.gst}>
        <SwitchRow first label={tr('Include GST')} value={withGst} onChange={setWithGst} />
      </Card>
      <Answer ask={() => stockValueAt(basis, withGst)} question={[basis, withGst]}>
        {(report) => <Worth report={report} />}
      </Answer>
    </>
  )
}

function MovementTab() {
  // The days stay text, as the chips use them for keys. '90' is asked for as the number 90 and
  // goes as text into the heading.
  const [days, setDays] = useState<(typeof DAYS)[number]>('90')
  return (
    <>
      <Chips
        label={tr('Fast / slow / dead')}
        items={DAYS.map((key) => ({ key, label: trf('{0} days', key) }))}
        value={days}
        onChange={setDays}
      />
      <Answer ask={() => movementReport(Number(days))} question={[days]}>
        {(report) => <Movement report={report} days={days} />}
      </Answer>
    </>
  )
}

const styles = StyleSheet.create({ gst: { marginBottom: 14 } })
