/*
 * Shows the counter's rules as four cards over one PosRules object. No card keeps the rules
 * itself: a control sends just the field it changed through onChange, and the new value comes back
 * in the rules prop. Lists and the customer screen settings are sent whole, rebuilt from the
 * current rules, because a partial change replaces such a field entirely. Percentages and cash
 * amounts pass through ReadField, which turns text into stored numbers and holds back nonsense.
 */
import { StyleSheet, View } from 'react-native'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Segment } from '#/ui/page/Segment'
import { ToggleRow } from '#/ui/page/ToggleRow'
import { modeWord } from '../pay/modeWord'
import { bpsToPercentText, percentToBps } from '../rules/discountText'
import { POS_GUARDED, POS_PAY_MODES, type PosRules } from '#/sell/till/rules/posConfig'
import { actionWord } from './actionWord'
import { CardTitle } from './CardTitle'
import { Pick } from './Pick'
import { ReadField } from './ReadField'
import { ShiftsList } from './ShiftsList'
import type { Trade } from '#/sell/till/rules/counterOffer'

interface RulesProps {
  rules: PosRules
  /**
   * Receives only the changed top-level fields; the receiver must keep the others.
   */
  onChange: (changes: Partial<PosRules>) => void
}

/**
 * Zero stands for never. A stored number outside this list is kept, but no chip is shown as active
 * for it.
 */
const LOCK_SECONDS = [0, 30, 60, 120, 300, 600] as const

/** One list with an entry switched on or off, in the order in which everybody has it. */
const toggled = <One,>(order: readonly One[], list: readonly One[], one: One): One[] =>
  order.filter((entry) => list.includes(entry) !== (entry === one))

/**
 * The cap is typed in percent and kept in hundredths of one: "12.5" is stored as 1250. The PIN
 * switches use toggled, which keeps an entry if it is either in the list or the one pressed, but
 * not both. With the order A, B, C and the list A, C, pressing B gives A, B, C, and pressing A
 * gives C.
 */
export function CounterRules({ rules, onChange }: RulesProps) {
  return (
    <Card>
      <CardTitle>{tr('Counter rules')}</CardTitle>
      <Pick
        label={tr('Lock the counter by itself after')}
        value={rules.autoLockSeconds}
        options={LOCK_SECONDS}
        word={(seconds) => (seconds === 0 ? tr('Never') : trf('{0} seconds', seconds))}
        onPick={(autoLockSeconds) => onChange({ autoLockSeconds })}
      />
      <View style={styles.part}>
        <ToggleRow
          first
          label={tr('Lock after every bill')}
          value={rules.lockAfterBill}
          onChange={(lockAfterBill) => onChange({ lockAfterBill })}
        />
      </View>
      <ReadField
        label={tr('Most discount a cashier may give (%)')}
        keyboardType="decimal-pad"
        value={rules.discountCapBps}
        text={bpsToPercentText}
        read={percentToBps}
        onChange={(discountCapBps) => onChange({ discountCapBps })}
      />
      <View style={styles.part}>
        {POS_GUARDED.map((action, at) => (
          <ToggleRow
            key={action}
            first={at === 0}
            label={trf('Ask a manager’s PIN: {0}', actionWord(action))}
            value={rules.managerPinFor.includes(action)}
            onChange={() =>
              onChange({ managerPinFor: toggled(POS_GUARDED, rules.managerPinFor, action) })
            }
          />
        ))}
      </View>
      <Body dim>
        {tr(
          'Warning: until a manager or an admin has a PIN (Staff & PINs, below), these actions are allowed without one.',
        )}
      </Body>
    </Card>
  )
}

/**
 * Reads rupees into paise, all or nothing: "50, 500" gives 5000 and 50,000, while "50, 0" gives
 * null because zero is no use as a button. ReadField answers null by putting back the list from
 * before the typing.
 */
function readQuickCash(text: string): number[] | null {
  const amounts = text.split(',').map((piece) => rupeesToPaise(piece.trim()))
  // The cast is needed because every() does not narrow the element type here, though the check has
  // ruled out null.
  return amounts.every((paise) => paise !== null && paise > 0) ? (amounts as number[]) : null
}

/**
 * The cash row is shown but disabled, so this card cannot take CASH out of payModes.
 */
export function PaymentRules({ rules, onChange, trade }: RulesProps & { trade: Trade }) {
  // Credit is only hidden for a restaurant. The switches still work on the full POS_PAY_MODES, so
  // a CREDIT that is already stored survives a change to another mode.
  const modes = POS_PAY_MODES.filter((mode) => mode !== 'CREDIT' || trade !== 'restaurant')
  return (
    <Card>
      <CardTitle>{tr('Payments')}</CardTitle>
      {modes.map((mode, at) => (
        <ToggleRow
          key={mode}
          first={at === 0}
          label={modeWord(mode)}
          sub={mode === 'CASH' ? tr('Cash is always on') : undefined}
          value={rules.payModes.includes(mode)}
          disabled={mode === 'CASH'}
          onChange={() => onChange({ payModes: toggled(POS_PAY_MODES, rules.payModes, mode) })}
        />
      ))}
      <ReadField
        label={tr('Quick cash buttons (₹, comma between)')}
        value={rules.quickCashPaise}
        text={(amounts) => amounts.map(paiseToInput).join(', ')}
        read={readQuickCash}
        onChange={(quickCashPaise) => onChange({ quickCashPaise })}
      />
      <Body strong style={styles.caption}>
        {tr('Ask for the customer')}
      </Body>
      <Segment
        items={[
          ['never', tr('Never')],
          ['optional', tr('If wanted')],
          ['always', tr('Every time')],
        ]}
        value={rules.askCustomer}
        onChange={(askCustomer) => onChange({ askCustomer })}
      />
      <Body strong style={styles.caption}>
        {tr('Print after payment')}
      </Body>
      <Segment
        items={[
          ['ask', tr('Ask me')],
          ['always', tr('Always')],
          ['never', tr('Never')],
        ]}
        value={rules.printAfterPay}
        onChange={(printAfterPay) => onChange({ printAfterPay })}
      />
    </Card>
  )
}

/**
 * ShiftsList gets neither rules nor onChange, so the shifts themselves are not part of the changes
 * this card reports.
 */
export function ShiftRules({ rules, onChange }: RulesProps) {
  return (
    <Card>
      <CardTitle>{tr('Shifts & cash')}</CardTitle>
      <ToggleRow
        first
        label={tr('Ask for the opening cash')}
        value={rules.askOpeningCash}
        onChange={(askOpeningCash) => onChange({ askOpeningCash })}
      />
      <ToggleRow
        label={tr('Hide the expected cash while counting')}
        value={rules.blindClose}
        onChange={(blindClose) => onChange({ blindClose })}
      />
      <ShiftsList />
    </Card>
  )
}

export function CustomerScreenRules({ rules, onChange }: RulesProps) {
  const { customerScreen } = rules
  // The spread keeps the sibling settings. Sending { on } alone as customerScreen would lose
  // showDues and idleLine.
  const change = (changes: Partial<PosRules['customerScreen']>) =>
    onChange({ customerScreen: { ...customerScreen, ...changes } })
  return (
    <Card>
      <CardTitle>{tr('Customer screen')}</CardTitle>
      <ToggleRow
        first
        label={tr('Show the customer screen')}
        sub={tr('A second screen that faces the customer.')}
        value={customerScreen.on}
        onChange={(on) => change({ on })}
      />
      <ToggleRow
        label={tr('Show what the customer owes')}
        value={customerScreen.showDues}
        onChange={(showDues) => change({ showDues })}
      />
      <Field
        label={tr('Line shown when no sale is on')}
        maxLength={80}
        value={customerScreen.idleLine}
        onChangeText={(idleLine) => change({ idleLine })}
      />
      <View style={styles.part}>
        <Note>
          {tr(
            'A second screen for the customer needs a separate display; it is not on the phone yet.',
          )}
        </Note>
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  part: { marginTop: 10 },
  caption: { marginTop: 14, marginBottom: 8 },
})
