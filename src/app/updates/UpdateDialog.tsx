import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Over } from '#/ui/surfaces/Over'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { APP_MODE } from '../mode'

interface UpdateDialogProps {
  note: string | null
  restarting: boolean
  onUpdate: () => void
  onLater: () => void
}

const productName = (): string => (APP_MODE === 'counter' ? tr('Pellmark') : 'Orvanta')

export function UpdateDialog({ note, restarting, onUpdate, onLater }: UpdateDialogProps) {
  const t = useTheme()
  return (
    <Over onClose={onLater}>
      <View style={styles.veil}>
        <View
          role="alertdialog"
          aria-label={tr('Update ready')}
          style={[styles.box, { backgroundColor: t.surface, borderColor: t.cardBorder }]}
        >
          <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Update ready')}</Text>
          <Text style={[styles.text, { color: t.textSecondary }]}>
            {note ||
              trf(
                'A newer {0} is ready, with the latest fixes. Your bills stay safe.',
                productName(),
              )}
          </Text>
          <Btn
            label={restarting ? tr('Restarting…') : tr('Update now')}
            disabled={restarting}
            onPress={onUpdate}
          />
          <Pressable role="button" aria-label={tr('Later')} onPress={onLater} style={styles.later}>
            <Text style={[styles.laterText, { color: t.accentInk }]}>{tr('Later')}</Text>
          </Pressable>
        </View>
      </View>
    </Over>
  )
}

const styles = StyleSheet.create({
  veil: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0,0,0,0.45)',
  },
  box: { width: '100%', maxWidth: 380, borderRadius: 20, borderWidth: 1, padding: 22 },
  title: { fontFamily: fonts.heading, fontSize: 18 },
  text: {
    fontFamily: fonts.body,
    fontSize: textSize.body,
    lineHeight: 21,
    marginTop: 8,
    marginBottom: 18,
  },
  later: { minHeight: 44, alignItems: 'center', justifyContent: 'center', marginTop: 6 },
  laterText: { fontFamily: fonts.semibold, fontSize: textSize.button },
})
