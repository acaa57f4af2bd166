/*
 * Collects a photo and a signature as proof of a delivery and shows what has been collected. The
 * parent holds both values: the picker reports each new picture, or null, through its callbacks
 * and draws what comes back as props. Its own state says just whether the signature pad is open in
 * place of the buttons. The picture part is exported by itself, so that the same pictures can be
 * shown without anything to press.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { captureProductImage, type PhotoSource } from '#/masters/items/captureProductImage'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { SignaturePad } from '#/settings/business/parts/SignaturePad'
import { Btn } from '#/ui/doc/Btn'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { paper } from '#/ui/theme/theme'

/**
 * Both values are controlled by the parent, so a picture that the parent does not keep is not
 * shown either.
 */
export interface PodPickerProps {
  /** Data URLs. */
  photo: string | null
  /**
   * Null until somebody has signed, which also decides between the labels "Sign again" and "Take
   * the receiver's signature".
   */
  signature: string | null
  /**
   * Gets null when the proof is taken off.
   */
  onPhoto: (photo: string | null) => void
  onSignature: (signature: string | null) => void
  /**
   * Disables the buttons here and is handed on to the signature pad, so that the proof does not
   * change under a running save.
   */
  busy: boolean
}

/**
 * Handed to the capture as its limit; a picture refused as 'too-big' gets its own message below.
 */
const MOST_BYTES = 1_800_000

/** What proves that the goods arrived: a photo of the signed copy or of the goods, and a signature. */
export function PodPicker({ photo, signature, onPhoto, onSignature, busy }: PodPickerProps) {
  // Opening the pad does not touch the stored signature, so cancelling leaves an earlier one as it
  // was.
  const [isSigning, setSigning] = useState(false)
  const pick = async (source: PhotoSource) => {
    const taken = await captureProductImage(source, {
      aspect: [4, 3],
      quality: 0.3,
      maxBytes: MOST_BYTES,
    })
    // A new photo replaces the one before it, as there is room for one.
    if (taken.ok) return onPhoto(taken.dataUrl)
    // Backing out of the camera or gallery is no failure: no message, and the earlier photo stays.
    if (taken.reason === 'cancelled') return
    alert(
      tr('Could not keep the proof of delivery'),
      taken.reason === 'too-big'
        ? tr('That picture is too large even after shrinking it. Choose a smaller picture.')
        : tr('That file is not a picture. Choose a photo or a PNG or JPEG picture.'),
    )
  }
  return (
    <View style={styles.column}>
      <FilePickButton
        small
        icon="camera"
        label={tr('Photo of the signed copy or the goods')}
        disabled={busy}
        onPress={() => void pick('camera')}
      />
      <FilePickButton
        small
        icon="gallery"
        label={tr('From gallery')}
        disabled={busy}
        onPress={() => void pick('library')}
      />
      <PodPictures photo={photo} signature={signature} />
      {isSigning ? (
        <SignaturePad
          busy={busy}
          onSave={(dataUrl) => {
            // Saving hands the signature up and closes the pad; cancelling does just the closing.
            onSignature(dataUrl)
            setSigning(false)
          }}
          onCancel={() => setSigning(false)}
        />
      ) : (
        <View style={styles.row}>
          <Btn
            kind="ghost"
            flex={1}
            label={signature ? tr('Sign again') : tr("Take the receiver's signature")}
            disabled={busy}
            onPress={() => setSigning(true)}
          />
          {(photo ?? signature) && (
            <Btn
              kind="ghost"
              label={tr('Take off')}
              disabled={busy}
              onPress={() => {
                // Photo and signature go together. The button shows as soon as either is there,
                // and clearing the one that is missing changes nothing.
                onPhoto(null)
                onSignature(null)
              }}
            />
          )}
        </View>
      )}
      <Words>{tr('Proof of delivery (optional)')}</Words>
    </View>
  )
}

/** Also for a delivery that has its proof. */
export function PodPictures({
  photo,
  signature,
}: Partial<Pick<PodPickerProps, 'photo' | 'signature'>>) {
  // A value that is null, left out or empty draws no image, so with neither of them nothing takes
  // up room.
  return (
    <>
      {photo ? (
        <Image
          source={{ uri: photo }}
          resizeMode="contain"
          aria-label={tr('Photo of the signed copy or the goods')}
          style={styles.photo}
        />
      ) : null}
      {signature ? (
        <Image
          source={{ uri: signature }}
          resizeMode="contain"
          aria-label={tr("Receiver's signature")}
          style={styles.signature}
        />
      ) : null}
    </>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  photo: { height: 110, alignSelf: 'stretch' },
  signature: { height: 70, alignSelf: 'stretch', backgroundColor: paper.bg, borderRadius: 8 },
})
