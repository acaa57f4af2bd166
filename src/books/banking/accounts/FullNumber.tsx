/*
 * Shows a full account number and asks the parent to remove it after thirty seconds, or sooner by
 * the button. It does not hide itself: both ways only call `onHide`, and the parent must then stop
 * rendering it.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, Text } from 'react-native'
import { groupDigits } from '#/billing/typedFields'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/**
 * The heading on the card names the 30 seconds in words, so the two have to change together.
 */
const SHOWN_MS = 30_000

interface FullNumberProps {
  accountNumber: string
  ifsc?: string | null
  onHide: () => void
}

/** Goes by itself: somebody else may look at the phone next. */
export function FullNumber({ accountNumber, ifsc, onHide }: FullNumberProps) {
  const t = useTheme()
  // Lets the timer reach the newest `onHide` without depending on it. Were the callback a
  // dependency of the timer, each new function from the parent would start the countdown again.
  const hide = useRef(onHide)
  useEffect(() => {
    hide.current = onHide
  }, [onHide])
  // Runs once per mount. The cleanup drops the timer when the card goes early, so `onHide` is not
  // called later for a card already gone.
  useEffect(() => {
    const timer = setTimeout(() => hide.current(), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [])
  return (
    <Card style={[styles.card, { borderColor: t.warning }]}>
      <Label>{tr('FULL ACCOUNT NUMBER — HIDES IN 30 SECONDS')}</Label>
      <Text selectable style={[styles.number, { color: t.textPrimary }]}>
        {accountNumber ? groupDigits(accountNumber) : tr('Not recorded')}
      </Text>
      {ifsc ? (
        <Text selectable style={[styles.small, { color: t.textPrimary }]}>{`IFSC ${ifsc}`}</Text>
      ) : null}
      <Text style={[styles.small, { color: t.textSecondary }]}>
        {tr("This look was recorded in your shop's audit log.")}
      </Text>
      <Btn kind="ghost" label={tr('Hide it now')} onPress={onHide} style={styles.hide} />
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  number: { fontFamily: fonts.heading, fontSize: 20, fontVariant: ['tabular-nums'] },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  hide: { marginTop: 10 },
})
