import { Image, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { fonts, paper, useTheme } from '#/ui/theme/theme'
import type { TwoStepEnrolment } from '../client'

interface AuthenticatorKeyProps {
  enrolment: TwoStepEnrolment
  /** Side of the QR picture. */
  size: number
  /** Stands above the key. */
  typeIt?: string
}

/** The three ways into an authenticator application: another phone's camera, a link, typing. */
export function AuthenticatorKey({ enrolment, size, typeIt }: AuthenticatorKeyProps) {
  const t = useTheme()
  const { qrDataUrl, otpauthUri, secret } = enrolment
  const openApp = () =>
    openLink(otpauthUri).catch(() =>
      alert(tr('No authenticator app found'), tr('Install one, or type the key below into it.')),
    )
  return (
    <>
      <Image
        source={{ uri: qrDataUrl }}
        aria-label={tr('QR code for the authenticator app')}
        style={[styles.picture, { width: size, height: size }]}
      />
      <Btn ghost label={tr('Open in authenticator app')} onPress={() => void openApp()} />
      {typeIt ? <Body style={styles.typeIt}>{typeIt}</Body> : null}
      <Text selectable style={[styles.key, { color: t.textPrimary }]}>
        {secret.match(/.{1,4}/g)?.join(' ')}
      </Text>
    </>
  )
}

const styles = StyleSheet.create({
  // Dark on light by night too: a camera reads nothing else.
  picture: { alignSelf: 'center', marginTop: 14, borderRadius: 8, backgroundColor: paper.bg },
  typeIt: { marginTop: 12 },
  key: { marginTop: 12, fontFamily: fonts.semibold, fontSize: 13.5, lineHeight: 20 },
})
