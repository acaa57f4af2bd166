/*
 * Lists the shop's shifts and opens a sheet with the report of the one that is pressed. The press
 * records the shift, shows a waiting text and asks for the report; the answer fills the sheet or
 * turns into a failure note. The sheet is visible exactly while the report state is not null. The
 * drawer count is drawn from the listed shift itself, so it doesn't wait for the report.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import { Row } from '#/ui/page/Row'
import { dateTimeText } from '#/ui/dates'
import { useTheme } from '#/ui/theme/theme'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import {
  type CounterSession,
  listPosShifts,
  posShiftReport,
  type PosShiftReport,
} from '#/sell/till/client'
import { drawerDifference } from '#/sell/till/rules/drawerDifference'
import { DrawerCount } from '#/sell/till/shift/DrawerCount'
import { ShiftReport } from '#/sell/till/shift/ShiftReport'
import { Gate } from './Gate'
import { useServer } from './useServer'

/** Whether no other one was opened at that counter since. */
const isLastOf = (
  shifts: readonly CounterSession[],
  { stationName, openedAt }: CounterSession,
): boolean =>
  !shifts.some((one) => one.stationName === stationName && (one.openedAt ?? '') > (openedAt ?? ''))

/** The shifts of the shop's counters, each with its report. */
export function ShiftsList() {
  const [r] = useServer(listPosShifts)
  // Null keeps the sheet shut, the two words stand for a request under way or failed, and an
  // object is the report to draw.
  const [report, setReport] = useState<PosShiftReport | 'waiting' | 'failed' | null>(null)
  // Whether the shift was its counter's last is settled at the press, from the list as it stood
  // then.
  const [asked, setAsked] = useState<{ shift: CounterSession; isLast: boolean } | null>(null)
  /** The shift whose report is wanted: an answer for another one comes too late. */
  const current = useRef<string | null>(null)

  const open = async (shift: CounterSession, isLast: boolean) => {
    const { id } = shift
    // Set before the request starts: if shift B is pressed while A is being read, A's answer no
    // longer matches below and is dropped.
    current.current = id
    setAsked({ shift, isLast })
    setReport('waiting')
    // A failed request becomes a value here, because the caller ignores the promise and would
    // leave a rejection unhandled.
    const answer = await posShiftReport(id).catch(() => 'failed' as const)
    if (current.current === id) setReport(answer)
  }
  const close = () => {
    // Without this, an answer that arrives after closing would set the report and open the sheet
    // again.
    current.current = null
    setReport(null)
  }
  return (
    <View style={styles.list}>
      <Gate r={r}>
        {(shifts) =>
          shifts.length === 0 ? (
            <Body dim>{tr('No shifts yet.')}</Body>
          ) : (
            shifts.map((shift) => (
              <Shift
                key={shift.id}
                shift={shift}
                onReport={() => void open(shift, isLastOf(shifts, shift))}
              />
            ))
          )
        }
      </Gate>
      <Sheet visible={report !== null} title={tr('Shift report')} onClose={close}>
        <SheetScroll>
          {/* Whether a till had still to send some cash, no list knows. */}
          {asked?.shift.closingCashPaise != null && <DrawerCount {...asked} isAllIn={false} />}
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
  const t = useTheme()
  // A null variance hides the difference line, 0 shows it in the normal colour, and an amount
  // short or over shows it in the danger colour.
  const { stationName, status, openedAt, openingFloatPaise, cashVariancePaise: off } = shift
  // A missing part is an empty string, which is filtered out before joining so that no separator
  // is left over. An opening float of 0 is still shown, as only null or undefined counts as
  // missing.
  const opened = [
    openedAt ? dateTimeText(Date.parse(openedAt), getLang(), { year: false }) : '',
    openingFloatPaise == null ? '' : trf('Opened with {0}', formatPaise(openingFloatPaise)),
  ]
  return (
    <Row>
      <View style={styles.words}>
        <Body strong>
          {`${stationName || tr('Counter')} · ${status === 'OPEN' ? tr('Open') : tr('Closed')}`}
        </Body>
        <Body dim>{opened.filter(Boolean).join(' · ')}</Body>
        {off == null ? null : (
          <Body style={off !== 0 && { color: t.danger }}>{drawerDifference(off)}</Body>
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
