/*
 * Lays out the login card for wide and narrow windows and keeps the sheets and prompts of signing
 * in beside it. On a narrow window the card and the page report their heights, and from these the
 * screen works out whether a picture fits above the card and how tall it may be. The state of the
 * login comes from useLogin and is shared by the card and the sheet that finishes an account.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLang } from '#/i18n/useLang'
import { ThemeStatusButton } from '#/ui/page/ThemeStatusButton'
import { MobilePage } from '#/ui/signin/MobilePage'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { SoftObjectsHero } from '#/ui/surfaces/SoftObjectsHero'
import { useTheme } from '#/ui/theme/theme'
import { HeldDevicePrompt } from '../parts/HeldDevicePrompt'
import { JoinTeamSheet } from '../parts/JoinTeamSheet'
import { ShopChoicePrompt } from '../parts/ShopChoicePrompt'
import { TwoStepPrompt } from '../parts/TwoStepPrompt'
import { useInvitation } from '../parts/useInvitation'
import { FinishAccountSheet } from './login/FinishAccountSheet'
import { LoginCard } from './login/LoginCard'
import { useLogin } from './login/useLogin'
import { WideLogin } from './login/WideLogin'

/**
 * Width of the window from which WideLogin takes the place of the mobile page.
 */
const WIDE = 900
const HERO = { least: 96, most: 220, marginBottom: 12 }
/** What the page's frame leaves free below and above its content. */
const FRAME = 30 + 8

interface LoginScreenProps {
  onCreateAccount: () => void
  /** Of the account that was just made. */
  email?: string | undefined
  /** Translated; why the person has to sign in. */
  notice?: string
  /** Stands at the end of the card. */
  footer?: ReactNode
}

export function LoginScreen({ onCreateAccount, email, notice, footer }: LoginScreenProps) {
  useLang()
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const wide = useWindowDimensions().width >= WIDE
  const login = useLogin(email)
  // Both heights are 0 until the first layout has been measured.
  const [area, setArea] = useState(0)
  const [card, setCard] = useState(0)
  const invitation = useInvitation()

  const loginCard = (
    <LoginCard
      login={login}
      notice={notice}
      footer={footer}
      onCreateAccount={onCreateAccount}
      onInvitation={invitation.open}
      onLayout={({ nativeEvent }) => setCard(nativeEvent.layout.height)}
    />
  )
  // With an area of 800, a card of 500 and a bottom inset of 34, this leaves 800 - 500 - 34 - 38 -
  // 12 = 216.
  const room = area - card - safe.bottom - FRAME - HERO.marginBottom
  // A room of 216 gives a picture of 216, one of 316 is cut to 220, and one of 86 is under the
  // least height and gives none. Until the card is measured there is no picture either, as the
  // room would look too large.
  const hero = card > 0 && room >= HERO.least ? Math.min(HERO.most, room) : 0

  // The sheets and prompts stand outside the choice of layout, so crossing the width limit does
  // not unmount them. The last three get nothing from this screen.
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <KeyboardPad childKeepsInset>
        {wide ? (
          <WideLogin>{loginCard}</WideLogin>
        ) : (
          <MobilePage
            t={t}
            headerRight={<ThemeStatusButton />}
            // The soft keyboard makes the area smaller; the picture then stays where it is.
            onViewport={(height) => setArea((largest) => Math.max(largest, height))}
          >
            {hero > 0 && (
              <View style={{ marginBottom: HERO.marginBottom }}>
                <SoftObjectsHero height={hero} />
              </View>
            )}
            {loginCard}
          </MobilePage>
        )}
      </KeyboardPad>
      <FinishAccountSheet
        registrationToken={login.registrationToken}
        onClose={login.dropRegistration}
        onSignIn={login.goToEmail}
      />
      <JoinTeamSheet visible={invitation.isOpen} onClose={invitation.close} mode="signedOut" />
      <TwoStepPrompt />
      <HeldDevicePrompt />
      <ShopChoicePrompt />
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 } })
