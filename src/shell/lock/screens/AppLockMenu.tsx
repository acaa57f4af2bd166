/*
 * Draws the menu of the app lock from the shared lock record. Whether the record holds a hash
 * decides everything: without one there is a single row to turn the lock on, with one there are
 * rows to change or remove the PIN and the cards for fingerprint and delay. The rows change
 * nothing themselves but report a step to the parent, which asks for the PIN. The two cards act at
 * once, the fingerprint through its own module and the delay through the lock.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import { biometricAvailable, biometricEnabled, setBiometricEnabled } from '../biometricUnlock'
import { lockAfterLabel } from '../lockAfterLabel'
import { LOCK_AFTER_CHOICES } from '../rules/AppLockRecord'
import { useAppLock } from '../useAppLock'

/**
 * Both steps that touch an existing PIN begin with the current one; enabling has none to ask for.
 */
interface AppLockMenuProps {
  onStep: (step: 'enable' | 'changeCurrent' | 'offCurrent') => void
}

export function AppLockMenu({ onStep }: AppLockMenuProps) {
  const { rec } = useAppLock()
  const { danger } = useTheme()
  // The hash counts, not the record: one that has lost its PIN still exists but reads as Off, and
  // a new PIN can be chosen.
  const isOn = Boolean(rec?.hash)
  return (
    <>
      <Card>
        <Label>{isOn ? tr('On') : tr('Off')}</Label>
        {isOn ? (
          <>
            <StepRow label={tr('Change PIN')} onPress={() => onStep('changeCurrent')} />
            <StepRow
              label={tr('Turn off app lock')}
              ink={danger}
              lined
              onPress={() => onStep('offCurrent')}
            />
          </>
        ) : (
          <StepRow label={tr('Turn on app lock')} onPress={() => onStep('enable')} />
        )}
      </Card>
      {isOn && <FingerprintCard />}
      {isOn && <LockAfterCard />}
      <Remark>{tr('Your PIN works on all your devices signed in to this account.')}</Remark>
      <Remark>
        {tr(
          'It also opens the app with no internet. Forgot it? Sign in again with your account and choose a new one — your bills are not touched. After 10 wrong tries this phone asks you to sign in again.',
        )}
      </Remark>
    </>
  )
}

const Remark = ({ children }: { children: ReactNode }) => (
  <Foot style={styles.remark}>{children}</Foot>
)

/**
 * Without an ink the row takes the theme's primary text colour; lined draws a hairline above it,
 * to part it from the row before.
 */
interface StepRowProps {
  label: string
  onPress: () => void
  ink?: string
  lined?: boolean
}

/**
 * The label is also given as the accessible name, so that the arrow at the end is not read out
 * with it.
 */
function StepRow({ label, onPress, ink, lined = false }: StepRowProps) {
  const t = useTheme()
  const colour = ink ?? t.textPrimary
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        lined && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
        { opacity: pressed ? 0.6 : 1 },
      ]}
    >
      <Text style={[styles.label, { color: colour }]}>{label}</Text>
      <Text style={[styles.more, { color: t.textTertiary }]}>›</Text>
    </Pressable>
  )
}

/**
 * Keeps its own copy of the setting, because that is not part of the lock record.
 */
function FingerprintCard() {
  const { textPrimary } = useTheme()
  const [isAvailable, setAvailable] = useState(false)
  const [isOn, setOn] = useState(false)

  // Both questions are put once per mount and may be answered in either order. Until then the card
  // is absent and the switch counts as off.
  useEffect(() => {
    void biometricAvailable().then(setAvailable)
    void biometricEnabled().then(setOn)
  }, [])
  // This has to stay below the hooks, since React needs the same hooks in each render.
  if (!isAvailable) return null

  // The switch moves first and the storing follows, so the line answers the finger without a
  // delay.
  const change = (on: boolean) => {
    setOn(on)
    void setBiometricEnabled(on)
  }
  return (
    <Card>
      <Label>{tr('Fingerprint')}</Label>
      <ToggleLine value={isOn} onChange={change}>
        <Text style={[styles.label, { color: textPrimary }]}>{tr('Unlock with fingerprint')}</Text>
      </ToggleLine>
      <Remark>
        {tr(
          'Your finger stands in for typing the PIN — the PIN still works, and it is still what protects the shop. Your fingerprint never leaves the phone and Orvanta never sees it.',
        )}
      </Remark>
    </Card>
  )
}

/**
 * Holds no state of its own: the marked chip follows the record, so a tap shows once the record
 * has changed. If the stored delay equals none of the choices, no chip is marked.
 */
function LockAfterCard() {
  const { rec, setAfter } = useAppLock()
  return (
    <Card>
      <Label>{tr('Lock after')}</Label>
      <Chips>
        {LOCK_AFTER_CHOICES.map((ms) => (
          <Chip
            key={ms}
            label={lockAfterLabel(ms)}
            active={rec?.afterMs === ms}
            onPress={() => void setAfter(ms)}
          />
        ))}
      </Chips>
      <Foot>
        {tr(
          'How long Orvanta can be in the background before it asks for the PIN again. It always asks when it first opens.',
        )}
      </Foot>
    </Card>
  )
}

/**
 * A long translated label shrinks and wraps, which keeps the arrow inside the row.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
  },
  label: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: 14 },
  more: { fontFamily: fonts.medium, fontSize: 20 },
  remark: { marginTop: 4 },
})
