/*
 * Shows the sheet in which a counter opens or closes its shift. `useShiftSheet` holds the state
 * and talks to the server; the components here only choose what to draw from it and pass typing
 * and presses back. The body is one of several views, tried in a fixed order: the result of a
 * closing, the offline notice, the states in which no shift could be read, and last the form.
 * Errors and questions appear below whichever view is shown, so a second press answers a question
 * from the same form.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { timeText } from '#/ui/dates'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { showExpected } from '../rules/shiftBodies'
import { DrawerCount, Words } from './DrawerCount'
import { ShiftReport } from './ShiftReport'
import { type ClosedShift, useShiftSheet } from './useShiftSheet'
import type { PosRules } from '../rules/posConfig'

export interface ShiftSheetInputs {
  rules: Pick<PosRules, 'askOpeningCash' | 'blindClose'>
  shop: string
  /** As for `useMyShift`. */
  counterName: string
  /**
   * While false, the shift is not read and the form is not offered.
   */
  online: boolean
  /**
   * Counts as true when left out.
   */
  visible?: boolean
  onClose: () => void
  /** A shift was opened or closed. */
  onShift?: () => void
}

/** Opens this counter's shift with its cash, or closes it with the cash counted. */
export function ShiftSheet(props: ShiftSheetInputs) {
  const state = useShiftSheet(props)
  const { online, rules } = props
  // A shift is not left half closed by a touch beside the sheet.
  const onClose = () => {
    if (!state.busy) props.onClose()
  }

  // Each early return narrows `state.shift`: once the three words are dealt with, only a shift or
  // null is left for the form.
  const body = () => {
    // The line may go while somebody reads what the till was short of.
    if (state.closed) return <Closed closed={state.closed} />
    // Has to come before the test for “reading”: offline no read is started, and a sheet opened
    // without a line would show “Reading…” until the line came back.
    if (!online) {
      return (
        <Words>
          {tr(
            'Offline: shifts need the internet. You can keep selling; open or close the shift when the line is back.',
          )}
        </Words>
      )
    }
    if (state.shift === 'reading') return <Words>{tr('Reading…')}</Words>
    if (state.shift === 'hidden') {
      return (
        <Words>
          {tr('Your account may not see the shifts of this shop. The owner can allow it.')}
        </Words>
      )
    }
    // Kept apart from null, which would offer to open a second shift while one may be running.
    if (state.shift === 'unknown') {
      return (
        <>
          <Words>{tr('Whether a shift is open could not be read just now.')}</Words>
          <Btn kind="ghost" label={tr('Try again')} onPress={state.readAgain} />
        </>
      )
    }
    return <OpenOrClose state={state} shift={state.shift} showsExpected={showExpected(rules)} />
  }

  return (
    <Sheet visible={props.visible ?? true} title={tr('Shift')} onClose={onClose}>
      <SheetScroll>
        {body()}
        {state.error ? <Words tone="danger">{state.error}</Words> : null}
      </SheetScroll>
      <Btn
        kind="ghost"
        label={tr('Close')}
        onPress={onClose}
        disabled={state.busy}
        style={styles.close}
      />
    </Sheet>
  )
}

type State = ReturnType<typeof useShiftSheet>

function OpenOrClose({
  state,
  shift,
  showsExpected,
}: {
  state: State
  /**
   * A shift to close, or null when there is none and one can be opened. The string states are
   * taken out by the type.
   */
  shift: Exclude<State['shift'], string>
  showsExpected: boolean
}) {
  // Null or undefined hides the line, while an expected 0 is still shown as an amount. With no
  // shift open there is nothing to expect.
  const expected = showsExpected ? shift?.expectedCashPaise : null
  // The choice is kept under “till”, apart from the one used for purchases, and does not wait for
  // the shift to be opened or closed.
  const godown = useGodownChoice('till')
  // What is eaten at tables leaves the main godown, whatever the till says.
  const hasTables = useTrade() === 'restaurant'
  return (
    <>
      <Words>
        {shift
          ? trf('Open since {0}', shift.openedAt ? timeText(shift.openedAt) : '')
          : tr('No shift is open.')}
      </Words>
      {expected == null ? null : (
        <Words>{trf('Cash that should be in the till: {0}', formatPaise(expected))}</Words>
      )}
      {state.asksCash && (
        <Field
          label={shift ? tr('Cash counted in the till') : tr('Cash in the till now')}
          aria-label={tr('Cash')}
          value={state.cash}
          onChangeText={state.setCash}
          keyboardType="decimal-pad"
          placeholder="0"
          editable={!state.busy}
        />
      )}
      {!hasTables && <GodownPicker g={godown} label={tr('GOODS LEAVE FROM')} />}
      {state.asksCash && state.cash.trim() === '' && (
        <View style={styles.why}>
          <Words>{tr('Type the cash, even if it is 0.')}</Words>
        </View>
      )}
      <Btn
        label={shift ? tr('Close shift') : tr('Open shift')}
        onPress={state.press}
        busy={state.busy}
        disabled={!state.ready}
        style={styles.main}
      />
    </>
  )
}

/**
 * `report` is split off so that the rest, the shift and whether its payments are all in, goes to
 * `DrawerCount`. The report is null when it could not be fetched; the shift is closed all the
 * same, and the count is still shown.
 */
function Closed({ closed: { report, ...closed } }: { closed: ClosedShift }) {
  return (
    <View>
      <Words tone="success">{tr('Shift closed')}</Words>
      <DrawerCount {...closed} isLast />
      {report && <ShiftReport r={report} />}
    </View>
  )
}

const styles = StyleSheet.create({
  why: { marginTop: 12 },
  main: { marginTop: 16, minHeight: 48 },
  close: { marginTop: 12 },
})
