import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import {
  type CounterSession,
  listPosShifts,
  posShiftReport,
  type PosShiftReport,
} from '#/sell/till/client'
import { ShiftReport } from '#/sell/till/shift/ShiftReport'
import { Gate } from './Gate'
import { useServer } from './useServer'

/** The shifts of the shop's counters, each with its report. */
export function ShiftsList() {
  const [r] = useServer(listPosShifts)
  const [report, setReport] = useState<PosShiftReport | 'waiting' | 'failed' | null>(null)
  /** The shift whose report is wanted: an answer for another one comes too late. */
  const current = useRef<string | null>(null)

  const open = async (id: string) => {
    current.current = id
    setReport('waiting')
    const answer = await posShiftReport(id).catch(() => 'failed' as const)
    if (current.current === id) setReport(answer)
  }
  const close = () => {
    current.current = null
    setReport(null)
  }
  return (
    <View style={styles.list}>
      <Gate r={r}>
        {(shifts) =>
          shifts.length === 0 ? (
            <Body dim>{tr('No shifts yet today.')}</Body>
          ) : (
            shifts.map((shift) => (
              <Shift key={shift.id} shift={shift} onReport={() => void open(shift.id)} />
            ))
          )
        }
      </Gate>
      <Sheet visible={report !== null} title={tr('Shift report')} onClose={close}>
        <SheetScroll>
          {report === 'waiting' && <Body dim>{tr('Reading…')}</Body>}
          {report === 'failed' && (
            <Note tone="warning">
              {tr('The shift report could not be read. Check the internet and try again.')}
            </Note>
          )}
          {report !== null && typeof report === 'object' && <ShiftReport r={report} />}
        </SheetScroll>
        <Btn ghost label={tr('Close')} onPress={close} />
      </Sheet>
    </View>
  )
}

function Shift({ shift, onReport }: { shift: CounterSession; onReport: () => void }) {
  const { stationName, status, openingFloatPaise } = shift
  return (
    <Row>
      <View style={styles.words}>
        <Body strong>
          {`${stationName || tr('Counter')} · ${status === 'OPEN' ? tr('Open') : tr('Closed')}`}
        </Body>
        {openingFloatPaise == null ? null : (
          <Body dim>{trf('Opened with {0}', formatPaise(openingFloatPaise))}</Body>
        )}
      </View>
      <Btn small ghost label={tr('Report')} onPress={onReport} />
    </Row>
  )
}

const styles = StyleSheet.create({
  list: { marginTop: 8 },
  words: { flex: 1 },
})
