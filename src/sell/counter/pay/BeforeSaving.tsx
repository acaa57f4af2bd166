/*
 * Turns the state of a payment into the sentences above the save button. `problemText` picks at
 * most one reason in red, with `splitText` wording those of a split payment. The hints for cash,
 * for the tick and for the customer are worked out apart from it, so they can stand beside that
 * reason. Nothing is stored or changed here: all of it is read from `pay` on each draw.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/sell/till/parts/Words'
import { fonts, useTheme } from '#/ui/theme/theme'
import type { SplitProblem } from '../rules/payRules'
import type { Payment } from './usePayment'

function splitText(problem: SplitProblem, totalPaise: number): string | null {
  switch (problem) {
    case 'FEW':
      return tr('Use two different ways to pay, or turn Split off.')
    case 'SUM':
      return trf('The parts must add up to exactly {0}.', formatPaise(totalPaise))
    case 'CREDIT_CUSTOMER':
      return tr('Pick the customer who will pay the rest later.')
    case 'CREDIT_NOTHING_LEFT':
      return tr('Nothing is left for credit: the parts already cover the bill.')
    case 'CREDIT_ONLY':
      // Known, but without a sentence of its own: the sheet shows no red text for it.
      return null
  }
}

function problemText(pay: Payment): string | null {
  const { split, problem, parts, duePaise, tenderedPaise, blocked } = pay
  // Comes first, as an amount that cannot be read would make any sentence about sums misleading.
  if (pay.isUnread) return tr('Type the amount in rupees, like 1500 or 1500.50.')
  // A split is judged by `problem` alone and never reaches the checks of `blocked` below. Until
  // there is a part, nothing is said.
  if (split) return problem && parts.length > 0 ? splitText(problem, duePaise) : null
  // With no amount tendered there is no red text; an empty cash box gets the milder hint below
  // instead.
  if (blocked === 'CASH_SHORT' && tenderedPaise !== null) {
    return tr('The cash given is less than the total.')
  }
  if (blocked !== 'CREDIT_CUSTOMER') return null
  // Once a bill is written the advice to pick a customer no longer helps, so the sentence states
  // the reason only.
  return pay.bill
    ? tr('Credit needs a named customer, and this bill is made out to a walk-in already.')
    : tr('Credit needs a named customer. Pick the customer who will pay later.')
}

/**
 * The change to give, and why a sale cannot be saved yet. It stands over the button, as on a phone the rest of the
 * sheet scrolls away.
 */
export function BeforeSaving({ pay }: { pay: Payment }) {
  const t = useTheme()
  const problem = problemText(pay)
  // Spaces alone count as empty.
  const awaitsCash = pay.mode === 'CASH' && !pay.split && pay.cash.trim() === ''
  // Where it is ticked may have scrolled away.
  const awaitsTick = pay.split
    ? !pay.isUnread && !pay.problem && !pay.restOnCredit && !pay.received
    : pay.blocked === 'RECEIVE' && !pay.qrWay
  // Any block hides the change, so no amount to give back is shown for a sale that cannot be saved
  // yet.
  const isPaidInCash = pay.mode === 'CASH' && !pay.split && !pay.blocked
  return (
    <>
      {problem && <Words tone="danger">{problem}</Words>}
      {awaitsCash && <Words>{tr('Press Exact, or type the cash given.')}</Words>}
      {awaitsTick && <Words>{tr('Tick above once the money is here.')}</Words>}
      {!pay.customerChosen && (
        <Words tone="danger">{tr('Choose a customer or Walk-in first.')}</Words>
      )}
      {isPaidInCash && (
        <View style={[styles.change, { backgroundColor: t.successBg }]} aria-live="polite">
          <Text style={[styles.changeText, { color: t.success }]}>
            {trf('Change to give: {0}', formatPaise(pay.changePaise))}
          </Text>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  change: { borderRadius: 12, paddingVertical: 8, paddingHorizontal: 12 },
  changeText: { fontFamily: fonts.semibold, fontSize: 20, textAlign: 'center' },
})
