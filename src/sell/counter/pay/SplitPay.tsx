/*
 * Lets the cashier divide one bill over several ways to pay, with no state of its own. Typed
 * amounts go to `pay.typePart` under their mode, and the texts, parts and `problem` shown here are
 * read back from the same `pay`.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { creditRest } from '../rules/payRules'
import { modeWord } from './modeWord'
import { OverLimit } from './OverLimit'
import { PaidAhead } from './PaidAhead'
import { MoneyInput } from '#/sell/till/parts/MoneyInput'
import { TickRow } from './TickRow'
import type { Payment } from './usePayment'
import { Words } from '#/sell/till/parts/Words'

/** Several ways to pay one bill. */
export function SplitPay({ pay, hasCredit }: { pay: Payment; hasCredit: boolean }) {
  // While `problem` is set, neither the unpaid sum nor the received switch shows. That switch is
  // also left out when the rest goes on credit or when cash is the only mode among the parts.
  const { parts, problem, duePaise, restOnCredit } = pay
  // In paise: a credit rest of 50000 with 20000 on account leaves 30000 unpaid. At zero or below
  // the line about it is not shown.
  const unpaidPaise = creditRest(parts, duePaise) - pay.onAccountPaise
  return (
    <View style={styles.column}>
      <Words>{tr('Type how much each way. The parts must add up to the total.')}</Words>
      {pay.splitModes.map((mode) => (
        <MoneyInput
          key={mode}
          label={modeWord(mode)}
          value={pay.partTexts[mode] ?? ''}
          onChangeText={(typed) => pay.typePart(mode, typed)}
        />
      ))}
      {hasCredit && (
        <TickRow
          label={tr('Rest on credit')}
          value={restOnCredit}
          on={tr('On')}
          off={tr('Off')}
          onChange={pay.setRestOnCredit}
        />
      )}
      <PaidAhead pay={pay} />
      {restOnCredit && !problem && unpaidPaise > 0 && (
        <Words>{trf('Stays unpaid: {0}', formatPaise(unpaidPaise))}</Words>
      )}
      <OverLimit pay={pay} />
      {!problem && !restOnCredit && parts.some(({ mode }) => mode !== 'CASH') && (
        <TickRow
          label={tr('I have received all the parts')}
          value={pay.received}
          on={tr('Received')}
          off={tr('Not yet')}
          onChange={pay.setReceived}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ column: { gap: 10 } })
