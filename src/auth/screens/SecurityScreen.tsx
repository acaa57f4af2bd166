/*
 * Shows the settings for signing in, the devices and the shop's rules on one page, and leaves the
 * details to cards. The connection decides what is drawn: cards that need the server give way to a
 * note when it is lost, while the links to password and app lock remain. The role read from the
 * token decides who may change shop rules and who sees the way to the team.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { getToken } from '#/net/session'
import { lockAfterText } from '#/shell/lock/lockAfterLabel'
import { type AppLockRecord, readLock } from '#/shell/lock/lockStore'
import { roleOf } from '#/store/roleOf'
import { useConnection } from '#/store/useConnection'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { Body } from '#/ui/page/Body'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { DevicesCard } from './security/DevicesCard'
import { EmailCard } from './security/EmailCard'
import { LinkCard } from './security/LinkCard'
import { ShopRulesCard } from './security/ShopRulesCard'
import { TwoStepCard } from './security/TwoStepCard'

interface SecurityScreenProps {
  onBack: () => void
  /**
   * The password, app lock and team pages are opened by the parent, which gets their name.
   */
  onOpen: (name: 'password' | 'appLock' | 'team') => void
}

/**
 * Stands outside the component so that useLoad is given the same function at each drawing.
 */
const readRole = async () => roleOf(await getToken())

/**
 * On needs a stored hash. No record, or one still being read, shows as Off.
 */
const lockText = (lock: AppLockRecord | null | undefined): string =>
  lock?.hash ? `${tr('On')} · ${lockAfterText(lock.afterMs)}` : tr('Off')

/** How the person gets in, where they are signed in, and what the shop asks of everybody. */
export function SecurityScreen({ onBack, onOpen }: SecurityScreenProps) {
  const { online } = useConnection()
  const lock = useLoad(readLock)
  const { data: role } = useLoad(readRole)
  // Recovery codes are shown once: a line that drops for a second must not take them away.
  const [isSettingUp, setSettingUp] = useState(false)
  // The role is undefined until the token has been read, so the team link stays hidden and the
  // rules locked until then.
  const mayChange = role === 'owner' || role === 'admin'
  // TwoStepCard reports through onSettingUp when it is in the middle of something. While that is
  // true it stays mounted offline, because unmounting it would lose the codes it shows.
  return (
    <Page
      title={tr('Login & security')}
      sub={tr('Password, app-lock PIN, two-step login, devices and shop rules')}
      onBack={onBack}
    >
      <OfflineBar online={online} />
      <Section>{tr('Sign-in')}</Section>
      <Body dim style={{ marginBottom: 8 }}>
        {tr('Your email, your password and the PIN that locks this app.')}
      </Body>
      <LinkCard
        title={tr('Change password')}
        sub={tr('For signing in to Orvanta')}
        onPress={() => onOpen('password')}
      />
      <LinkCard
        title={tr('App lock')}
        sub={lockText(lock.data)}
        onPress={() => onOpen('appLock')}
      />
      <EmailCard online={online} />
      {(online || isSettingUp) && <TwoStepCard onSettingUp={setSettingUp} />}
      {online ? (
        <>
          <DevicesCard />
          <ShopRulesCard mayChange={mayChange} />
        </>
      ) : (
        <Note>
          {tr(
            'These settings are kept on the server. Reconnect to see them — billing carries on as normal.',
          )}
        </Note>
      )}
      {mayChange && (
        <LinkCard
          title={tr('Team & Roles')}
          sub={tr('Staff and what each may do')}
          onPress={() => onOpen('team')}
        />
      )}
    </Page>
  )
}
