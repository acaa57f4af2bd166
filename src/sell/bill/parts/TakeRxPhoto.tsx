/*
 * Asks for the customer's consent, then gets a photo from camera or gallery and hands it up
 * through onTaken. The tick unlocks both buttons, and either one runs take, which clears the last
 * error, waits for captureProductImage and ends in a photo, an error text or silence.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { captureProductImage, type PhotoSource } from '#/masters/items/captureProductImage'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { Words } from '#/ui/Words'
import { Tick } from '../sections/Tick'

/**
 * At most 1_500_000 bytes, in an upright shape, three wide to four high.
 */
const PHOTO = { maxBytes: 1_500_000, aspect: [3, 4] as [number, number] }

interface TakeRxPhotoProps {
  /** What the customer agrees to. */
  consent: string
  /** What happens with the photo. */
  promise: string
  /** The last one is on its way. */
  busy?: boolean
  /** Given as a data address. */
  onTaken: (photo: string) => void
}

/** Takes a photo of a prescription, once the customer has agreed. */
export function TakeRxPhoto({ consent, promise, busy = false, onTaken }: TakeRxPhotoProps) {
  const [isAgreed, setAgreed] = useState(false)
  const [isTaking, setTaking] = useState(false)
  const [error, setError] = useState('')

  async function take(source: PhotoSource): Promise<void> {
    setError('')
    setTaking(true)
    // A rejected call is turned into an ordinary result; otherwise setTaking(false) would not be
    // reached and both buttons would stay busy.
    const taken = await captureProductImage(source, PHOTO).catch(
      () => ({ ok: false, reason: 'unavailable' }) as const,
    )
    setTaking(false)
    // A user who cancels gets no message; a reason other than that or too-big is told as
    // unavailable.
    if (taken.ok) onTaken(taken.dataUrl)
    else if (taken.reason === 'too-big') {
      setError(tr('That photo is too big. Take it again a little further away.'))
    } else if (taken.reason !== 'cancelled') {
      setError(tr('The camera is not available on this phone.'))
    }
  }

  // Both buttons share isTaking, so both turn busy whichever of them began.
  const button = (source: PhotoSource, label: string) => (
    <FilePickButton
      label={label}
      icon={source === 'camera' ? 'camera' : 'gallery'}
      main={source === 'camera'}
      disabled={!isAgreed}
      busy={isTaking || busy}
      onPress={() => void take(source)}
      style={styles.button}
    />
  )
  return (
    <>
      {consent !== '' && <Words>{consent}</Words>}
      <Tick label={tr('The customer agrees')} value={isAgreed} onChange={setAgreed} />
      <View style={styles.row}>
        {button('camera', tr('Take photo'))}
        {button('library', tr('From gallery'))}
      </View>
      <Words tone="quiet">{promise}</Words>
      {error !== '' && (
        <Words tone="danger" alert>
          {error}
        </Words>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})
