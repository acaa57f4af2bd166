import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { fonts, useTheme } from '#/ui/theme/theme'

interface RecoveryCodesProps {
  codes: readonly string[]
  onSaved: () => void
}

/** The only time that the codes are seen: they are kept nowhere on the phone. */
export function RecoveryCodes({ codes, onSaved }: RecoveryCodesProps) {
  const t = useTheme()
  const share = () =>
    shareText(codes.join('\n')).catch(() => {
      // The codes stay on the screen, where they can be copied.
    })
  return (
    <>
      <Body>
        {tr('Each one lets you in once if you lose your phone. They will not be shown again.')}
      </Body>
      <View style={styles.codes}>
        {codes.map((code) => (
          <Text key={code} selectable style={[styles.code, { color: t.textPrimary }]}>
            {code}
          </Text>
        ))}
      </View>
      <Btn ghost label={tr('Share or save them')} onPress={() => void share()} />
      <Btn label={tr('I have saved them')} onPress={onSaved} />
    </>
  )
}

const styles = StyleSheet.create({
  codes: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 12 },
  code: { width: '50%', paddingVertical: 6, fontFamily: fonts.semibold, fontSize: 15 },
})
