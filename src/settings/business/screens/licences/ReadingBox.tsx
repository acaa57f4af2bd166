/*
 * Draws the card from which a scan of a licence is picked and read, with no state of its own.
 * Pressing the button calls `read` from the form hook, and the picked file, the busy flags and the
 * note come back through `state` on the next render. The thumbnail prefers a newly picked file to
 * the one already kept with the edited licence.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { BusinessDocument } from '#/settings/business/documents/client'
import { Thumb } from './Thumb'
import type { LicenceFormState } from './useLicenceForm'

interface ReadingBoxProps {
  /**
   * The whole result of `useLicenceForm`, so this box and the typed fields must share one call of
   * that hook.
   */
  state: LicenceFormState
  editing: BusinessDocument | undefined
}

/** Fills the boxes from a picture of the licence, which is then kept with it. */
export function ReadingBox({ state, editing }: ReadingBoxProps) {
  const t = useTheme()
  const { form, file, isReading, isSaving, readNote, read } = state
  // Spaces alone count as no name here, so the picture's spoken label falls back to the general
  // word.
  const name = form.name.trim() || tr('Licence')
  // Which kind it is shows once it is attached.
  const shown = file
    ? { name, file: { mime: /\.pdf$/i.test(file.name) ? 'application/pdf' : 'image' } }
    : { name, file: editing?.file, thumbnail: editing?.thumbnail }
  // The order matters: the hook sets `file` before the reading ends, so testing `file` first would
  // offer another choice while the first is still being read.
  const label = isReading
    ? tr('Reading the licence…')
    : file
      ? tr('Choose another file')
      : tr('Picture or PDF of the licence')
  return (
    <Card style={styles.card}>
      <Thumb d={shown} t={t} large />
      <View style={styles.column}>
        <Text style={[styles.title, { color: t.textPrimary }]}>
          {editing?.file ? tr('Replace the scan, and read it again') : tr('Read it for me')}
        </Text>
        <FilePickButton
          small
          ai="scan"
          label={label}
          fileName={file?.name}
          busy={isReading}
          disabled={isSaving}
          onPress={read}
        />
        <Text style={[styles.words, { color: t.textSecondary }]}>
          {readNote ||
            tr(
              'Choose a photo or a PDF (up to 5 MB). The details are read into the boxes below for you to check. It is saved only when you press Save.',
            )}
        </Text>
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 14, marginBottom: 18 },
  column: { flex: 1, gap: 8, alignItems: 'flex-start' },
  title: { fontFamily: fonts.semibold, fontSize: 13.5 },
  words: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
