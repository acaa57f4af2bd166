import type { ReactNode } from 'react'
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf, trk } from '#/i18n/tr'
import { useMaySave } from '#/settings/team/useMaySave'
import { fonts, textSize, type ThemeTokens, useTheme } from '#/ui/theme/theme'
import type { CounterSession } from '../client'
import { drawerDifference } from '../rules/drawerDifference'

type Tone = keyof Pick<ThemeTokens, 'success' | 'danger'>

export function Words({ tone, children }: { tone?: Tone | undefined; children: ReactNode }) {
  const t = useTheme()
  return <Text style={[styles.words, { color: tone ? t[tone] : t.textSecondary }]}>{children}</Text>
}

interface DrawerCountProps {
  shift: CounterSession
  /** No other shift was opened at that till since: that one would pay for what is missing here. */
  isLast: boolean
  /** Whatever was taken in it had reached the server when it was closed, as far as is known. */
  isAllIn: boolean
}

/** What a closed shift should have had in its drawer, and what was there. */
export function DrawerCount({ shift, isLast, isAllIn }: DrawerCountProps) {
  const mayBook = useMaySave('POST /finance/expenses')
  const { openingFloatPaise, expectedCashPaise, closingCashPaise, cashVariancePaise } = shift
  // Yesterday's cash that nobody counted is no income, and what is sent later would be booked twice.
  const isOver = Boolean(openingFloatPaise) && isAllIn
  const line = (template: string, paise: number | null | undefined) =>
    paise == null ? null : <Words>{trf(template, formatPaise(paise))}</Words>
  return (
    <>
      {line(trk('Cash that should be in the till: {0}'), expectedCashPaise)}
      {line(trk('Counted: {0}'), closingCashPaise)}
      {cashVariancePaise == null ? null : (
        <Words tone={cashVariancePaise === 0 ? 'success' : 'danger'}>
          {drawerDifference(cashVariancePaise)}
        </Words>
      )}
      {/* Or the cashier answers for the tea that the owner paid out of the drawer, and wrote down himself. */}
      {cashVariancePaise ? (
        <Words>
          {tr('Cash that was taken or spent and written on another phone is not counted here.')}
        </Words>
      ) : null}
      {cashVariancePaise && isLast && mayBook && (cashVariancePaise < 0 || isOver) ? (
        <Words>
          {cashVariancePaise < 0
            ? tr(
                'If nobody finds it, enter it under Expenses as “Cash short” before the next shift.',
              )
            : tr(
                'If nobody finds it, enter it under Other income as “Cash over” before the next shift.',
              )}
        </Words>
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  words: { fontFamily: fonts.medium, fontSize: textSize.body, lineHeight: 21, marginBottom: 8 },
})
