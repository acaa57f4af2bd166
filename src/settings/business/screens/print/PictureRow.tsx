/*
 * Shows one picture that bills carry, or an empty box, with the buttons to draw, pick or remove
 * it. The work is done by `pictures`, which holds one busy kind and one open pad; the row compares
 * its own `kind` with these to know whether they concern it. A new picture appears only when the
 * parent passes a new `url`.
 */
import { Image, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { paper, useTheme } from '#/ui/theme/theme'
import { SignaturePad } from '#/settings/business/parts/SignaturePad'
import { IMAGE_LABELS, isSigned, type PictureKind } from '#/settings/business/rules/printImages'
import type { Pictures } from './usePictures'

interface PictureRowProps {
  /**
   * Share one result among the rows of a page. With one for each row, two pads could be open at
   * once.
   */
  pictures: Pictures
  kind: PictureKind
  /**
   * Null and undefined both mean no picture: the box is empty, the photo button says 'Add a photo'
   * and Remove is not drawn.
   */
  url: string | null | undefined
  online: boolean
  /**
   * Leaves out the divider and the gap above the row.
   */
  first?: boolean
}

/** A picture that bills bear, and how it gets there. */
export function PictureRow({ pictures, kind, url, online, first = false }: PictureRowProps) {
  const t = useTheme()
  const { storing, signing, sign, store, choose, remove } = pictures
  const { title, none } = IMAGE_LABELS[kind]
  const isStoring = storing === kind
  // Signed kinds get a box 120 wide in place of 56, and the Draw button; the others can only come
  // from a photo.
  const wide = isSigned(kind)
  // Draw, the photo button and Remove need a connection, and Remove also waits while this kind is
  // on its way.
  return (
    <View style={!first && [styles.next, { borderTopColor: t.divider }]}>
      <View style={styles.row}>
        <View
          style={[styles.box, wide && styles.wide, { borderColor: t.cardBorder }]}
          aria-label={tr(title)}
        >
          {url ? <Image source={{ uri: url }} resizeMode="contain" style={styles.picture} /> : null}
        </View>
        <View style={styles.words}>
          <Body strong>{tr(title)}</Body>
          <Body dim>{url ? tr('Prints on every bill') : tr(none)}</Body>
        </View>
      </View>
      <View style={styles.buttons}>
        {wide && (
          <Btn small ghost label={tr('Draw')} disabled={!online} onPress={() => sign(kind)} />
        )}
        <FilePickButton
          small
          icon="gallery"
          label={url ? tr('Replace with photo') : tr('Add a photo')}
          busy={isStoring}
          disabled={!online}
          onPress={() => choose(kind)}
        />
        {url ? (
          <Btn
            small
            ghost
            danger
            label={tr('Remove')}
            disabled={!online || isStoring}
            onPress={() => remove(kind)}
          />
        ) : null}
      </View>
      {signing === kind && (
        <SignaturePad
          busy={isStoring}
          onSave={(dataUrl) => store(kind, dataUrl)}
          onCancel={() => sign(undefined)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  next: { borderTopWidth: StyleSheet.hairlineWidth, marginTop: 14, paddingTop: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  // It is seen as it prints, by night too.
  box: {
    width: 56,
    height: 56,
    borderWidth: 1,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: paper.bg,
  },
  wide: { width: 120 },
  picture: { width: '100%', height: '100%' },
  words: { flex: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
})
