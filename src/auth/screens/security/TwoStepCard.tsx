/*
 * Leads the person through two-step login: turning it on, saving the recovery codes, and managing
 * it afterwards. The card shows one of three views: fresh recovery codes first, then a setup in
 * progress, then the loaded status. The child forms hand new codes to showCodes, and confirming
 * that they are saved reloads the status. The parent is told whenever the card starts or stops
 * holding something unfinished.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { type TwoStepEnrolment, twoStepSetup, twoStepStatus } from '#/auth/client'
import { RecoveryCodes } from '#/auth/parts/RecoveryCodes'
import { useCall } from '#/auth/parts/useCall'
import { changeFailed } from './changeFailed'
import { LoadedCard } from './LoadedCard'
import { type Confirming, TwoStepOn } from './TwoStepOn'
import { TwoStepSetup } from './TwoStepSetup'

interface TwoStepCardProps {
  /** Told whether the card shows what would be lost with it. */
  onSettingUp: (is: boolean) => void
}

export function TwoStepCard({ onSettingUp }: TwoStepCardProps) {
  const load = useLoad(twoStepStatus)
  const { busy, run } = useCall(changeFailed)
  // Recovery codes just received, kept only in this state until the person says they are saved.
  const [codes, setCodes] = useState<readonly string[] | null>(null)
  const [enrolment, setEnrolment] = useState<TwoStepEnrolment | null>(null)

  // Held here and not in TwoStepOn, so that an open proof form counts towards isSettingUp.
  const [confirming, setConfirming] = useState<Confirming>(null)
  const isSettingUp = codes !== null || enrolment !== null || confirming !== null
  // Runs again when the flag or the callback changes, so a parent that passes a new function on
  // each render is told each time.
  useEffect(() => onSettingUp(isSettingUp), [isSettingUp, onSettingUp])

  // Clears the other two states along with showing the codes. Left set, the setup or the proof
  // form would open again as soon as the codes are saved.
  const showCodes = (next: readonly string[]) => {
    setEnrolment(null)
    setConfirming(null)
    setCodes(next)
  }
  // The status loaded earlier predates the new codes, so it is fetched again for the on/off state
  // and the number of codes left.
  const saved = () => {
    setCodes(null)
    void load.reload()
  }

  return (
    <>
      <Section>{tr('Two-step login')}</Section>
      <Body dim style={{ marginBottom: 8 }}>
        {tr('A 6-digit code from an authenticator app, after your password.')}
      </Body>
      {codes ? (
        <Card>
          <Body strong>{tr('Save these recovery codes now')}</Body>
          <RecoveryCodes codes={codes} onSaved={saved} />
        </Card>
      ) : enrolment ? (
        <Card>
          <TwoStepSetup
            enrolment={enrolment}
            onCodes={showCodes}
            onCancel={() => setEnrolment(null)}
          />
        </Card>
      ) : (
        <LoadedCard load={load} rows={2}>
          {(status) =>
            status.enabled ? (
              <TwoStepOn
                status={status}
                confirming={confirming}
                setConfirming={setConfirming}
                onCodes={showCodes}
                onOff={load.reload}
              />
            ) : (
              <>
                <Body strong>{tr('Two-step login is off')}</Body>
                <Body>
                  {tr(
                    'After your password, OTP or Google sign-in, also ask for a 6-digit code from an app on your phone. A stolen password alone will not open your shop.',
                  )}
                </Body>
                <Btn
                  label={tr('Set up two-step login')}
                  busy={busy}
                  onPress={() => void run(async () => setEnrolment(await twoStepSetup()))}
                />
              </>
            )
          }
        </LoadedCard>
      )}
    </>
  )
}
