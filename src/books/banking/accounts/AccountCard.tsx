/*
 * Draws one account as a pressable row for the list: name, kind, bank and masked number on the
 * left, balance on the right. Money not yet cleared and the state of statement matching appear
 * beneath only when there is something to tell. The whole row is one button, and the parent
 * decides what opening means.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { shortDate } from '#/ui/dates'
import { Money } from '#/ui/Money'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { ACCOUNT_TYPE_LABEL, type BankAccount } from '../client'
import { Balance } from './Balance'

/**
 * Also decides in `AccountActions` whether the row of statement tools appears, so a change here
 * moves both together.
 */
export const hasStatements = ({ type }: BankAccount): boolean =>
  type === 'BANK' || type === 'CREDIT_CARD'

export function AccountCard({ account, onOpen }: { account: BankAccount; onOpen: () => void }) {
  const t = useTheme()
  const { name, type, bankName, accountNumberMasked, unclearedInPaise } = account
  // Missing parts drop out before the join, so a cash account with no bank and no number shows its
  // kind alone, without stray dots. Non-breaking spaces keep the groups of a masked number on one
  // line.
  return (
    <Card flush style={styles.card}>
      <Pressable
        role="button"
        onPress={onOpen}
        android_ripple={ripple(t.textPrimary)}
        style={styles.row}
      >
        <View style={styles.left}>
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
            {name}
          </Text>
          <Text style={[styles.small, { color: t.textTertiary }]}>
            {[
              tr(ACCOUNT_TYPE_LABEL[type]),
              bankName,
              accountNumberMasked?.replaceAll(' ', '\u00a0'),
            ]
              .filter(Boolean)
              .join(' · ')}
          </Text>
          {unclearedInPaise > 0 && (
            <Money style={[styles.small, { color: t.warning }]}>
              {trf('{0} uncleared', formatPaise(unclearedInPaise))}
            </Money>
          )}
          {hasStatements(account) && <Matching account={account} />}
        </View>
        <Balance account={account} />
      </Pressable>
    </Card>
  )
}

/** How far it agrees with what the bank says. */
function Matching({ account: { reconciliation } }: { account: BankAccount }) {
  const t = useTheme()
  // Without the check for zero lines, an account with no statement would have 0 unmatched lines
  // and be told that all is matched.
  if (!reconciliation || reconciliation.statementLines === 0) return null
  const { unmatchedLines, lastStatementDate } = reconciliation
  return (
    <Text style={[styles.small, { color: t.textTertiary }]}>
      <Text style={{ color: unmatchedLines > 0 ? t.warning : t.success }}>
        {unmatchedLines > 0
          ? trf('{0} bank lines to match', unmatchedLines)
          : tr('Bank statement all matched')}
      </Text>
      {lastStatementDate ? ` · ${trf('statement up to {0}', shortDate(lastStatementDate))}` : null}
    </Text>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 12, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  left: { flex: 1 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 1 },
})
