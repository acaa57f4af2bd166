/*
 * Leads through the lock's settings as a small state machine whose single step decides what is
 * drawn. Enabling goes from the menu straight to choosing a PIN. Changing goes through the current
 * PIN first, which is kept until the new one is saved, because the lock wants both. Turning off
 * also asks for the current PIN and ends there. Each path returns to the menu through one
 * function, which also forgets the kept PIN.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Header } from '#/ui/compact/Header'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { OnGround } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { useTheme } from '#/ui/theme/theme'
import { useBackGuard } from '#/shell/backGuards'
import { PadLink } from '../pads/PadLink'
import { PinPad } from '../pads/PinPad'
import { PinSetup } from '../pads/PinSetup'
import { useTimeLeft } from '../pads/useTimeLeft'
import { knownLength } from '../rules/pin'
import { countdown } from '../rules/waitTexts'
import { useAppLock } from '../useAppLock'
import { AppLockMenu } from './AppLockMenu'

/**
 * The menu can ask for three of these; changeNew is reached just by proving the current PIN.
 */
type Step = 'menu' | 'enable' | 'changeCurrent' | 'changeNew' | 'offCurrent'

/** Turns the lock on and off, changes the PIN, and sets when it is asked. */
export function AppLockScreen({ onBack }: { onBack: () => void }) {
  const { appBg } = useTheme()
  const safe = useSafeAreaInsets()
  const [top, onHeader] = useTopInset()
  const { setPin } = useAppLock()
  const [step, setStep] = useState<Step>('menu')
  // Filled between proving the old PIN and saving the new one; it stays undefined when the lock is
  // first turned on.
  const [provedPin, setProvedPin] = useState<string | undefined>()
  const inMenu = step === 'menu'

  // Cancelling, skipping, going back and finishing all come through here, so that a proved PIN
  // does not outlast its step.
  function toMenu(): void {
    setProvedPin(undefined)
    setStep('menu')
  }
  // Inside a step, back means the menu, as it does for the header's button; in the menu the guard
  // is off.
  useBackGuard(!inMenu, toMenu)

  async function save(pin: string): Promise<void> {
    const title = step === 'enable' ? tr('App lock is on') : tr('PIN changed')
    // Awaited before anything is announced: if it rejects, the step and the proved PIN stay, and
    // no message claims success.
    await setPin(pin, provedPin)
    toMenu()
    alert(title, tr('Orvanta will ask for this PIN when it opens and when you come back to it.'))
  }

  const isProving = step === 'changeCurrent' || step === 'offCurrent'
  // The step is the key of the scroll view, so each step mounts afresh and starts at the top, not
  // where the last one was scrolled to.
  return (
    <View style={[styles.page, { backgroundColor: appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onHeader}>
        <Header
          title={tr('App lock')}
          sub={tr('A PIN to open Orvanta on your devices')}
          onBack={inMenu ? onBack : toMenu}
        />
      </GlassTop>
      <ScrollView
        key={step}
        contentContainerStyle={[
          inMenu ? styles.menu : styles.pad,
          { paddingTop: top + (inMenu ? 16 : 24), paddingBottom: safe.bottom + 26 },
        ]}
      >
        {inMenu && (
          <OnGround value>
            <AppLockMenu onStep={setStep} />
          </OnGround>
        )}
        {isProving && (
          <CurrentPin
            forTurningOff={step === 'offCurrent'}
            onCancel={toMenu}
            onProved={(pin) => {
              // Both updates land in one render, so the pad for the new PIN does not appear
              // without the old one at hand.
              setProvedPin(pin)
              setStep('changeNew')
            }}
          />
        )}
        {!inMenu && !isProving && (
          <PinSetup
            title={step === 'enable' ? tr('Choose a PIN') : tr('Choose a new PIN')}
            onDone={save}
            onSkip={toMenu}
          />
        )}
      </ScrollView>
    </View>
  )
}

/**
 * When turning off, onProved is not called; onCancel then also serves as the way out after
 * success.
 */
interface CurrentPinProps {
  forTurningOff: boolean
  onProved: (pin: string) => void
  onCancel: () => void
}

/** Whoever holds an open phone for a minute must not take its lock away. */
function CurrentPin({ forTurningOff, onProved, onCancel }: CurrentPinProps) {
  const { rec, checkPin, turnOff } = useAppLock()
  const [result, setResult] = useState<'wait' | 'wrong' | null>(null)
  const left = useTimeLeft(rec)

  async function submit(pin: string): Promise<void> {
    const checked = await checkPin(pin)
    // Just a wait gets its own message; whatever else is not ok shows as a wrong PIN.
    if (checked !== 'ok') return setResult(checked === 'wait' ? 'wait' : 'wrong')
    if (!forTurningOff) return onProved(pin)
    // The PIN is handed on although it was just checked, and the pad is left only after the lock
    // is off.
    await turnOff(pin)
    onCancel()
  }

  // Built anew in each render, so the wait follows the time left: 61000 ms reads 1:01.
  const errors = {
    wait: trf('Too many wrong tries. Try again in {0}.', countdown(left)),
    wrong: tr('Wrong PIN.'),
  }
  return (
    <PinPad
      title={tr('Enter your current PIN')}
      size={knownLength(rec?.length)}
      error={result ? errors[result] : ''}
      onSubmit={submit}
      footer={<PadLink label={tr('Cancel')} onPress={onCancel} />}
    />
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  menu: { paddingHorizontal: 16, gap: 14, width: '100%', maxWidth: 720, alignSelf: 'center' },
  pad: { alignItems: 'center' },
})
