/*
 * Shows one site photo with its time, its place and a way to cancel it. The list brings only the
 * facts; the image is fetched by its id when the button is pressed, which keeps a long list light
 * on a slow line. A measured place becomes a button to the map, and otherwise the typed place is
 * shown.
 */
import { useState } from 'react'
import { Image, StyleSheet } from 'react-native'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { Err } from '#/desks/kit/Err'
import { getLang, tr } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { settings } from '#/platform/settings'
import { dateTimeText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'
import { useAsking } from '#/ui/page/useAsking'
import { cancelSitePhoto, sitePhotoImage } from '../../client'
import { Titled } from '../../parts/Titled'
import type { SheetHead } from '../../types/site'
import type { SitePhoto } from '../../types/works'

/** The map at the place where it was taken. */
const mapLink = (latitude: number, longitude: number): string =>
  `${settings.mapUrl}/?mlat=${latitude}&mlon=${longitude}#map=18/${latitude}/${longitude}`

/**
 * The caller looks up the sheet and may find none; the number is then left out of the line under
 * the title.
 */
interface PhotoCardProps {
  photo: SitePhoto
  /** The measurement sheet that it proves. */
  sheet: Pick<SheetHead, 'number'> | undefined
}

/** What is said of one photo. The picture itself comes when it is asked for. */
export function PhotoCard({ photo, sheet }: PhotoCardProps) {
  const { id, caption, takenAt, latitude, longitude, accuracyM, placeText } = photo
  // Serves as the card's label, the picture's alternative text and the name told when the photo is
  // cancelled.
  const title = caption || tr('Site photo')
  // Tests the type and not the truth of the numbers, because 0 is a real latitude and longitude.
  // Both must be there: a latitude alone falls back to the typed place.
  const place =
    typeof latitude === 'number' && typeof longitude === 'number' ? { latitude, longitude } : null
  // An accuracy of 12 adds " · ±12 m" to the map button; without a number nothing is added.
  const exact = typeof accuracyM === 'number' ? ` · ±${accuracyM} m` : ''
  return (
    <Card gap={8} label={title}>
      <Picture id={id} title={title} />
      <Titled title={title} sub={dotted([dateTimeText(takenAt, getLang()), sheet?.number])} />
      {place ? (
        <Btn
          kind="ghost"
          label={`${place.latitude}, ${place.longitude}${exact}`}
          onPress={() => void openLink(mapLink(place.latitude, place.longitude))}
        />
      ) : (
        <Words>{placeText || tr('Place not recorded')}</Words>
      )}
      <CancelWithReason
        isQuiet
        label={tr('Cancel the photo')}
        question={tr('Why is this photo cancelled?')}
        sends={`POST /contract-projects/gov/photos/${id}/cancel`}
        doing={tr('add site photos')}
        tell={() => title}
        send={(reason, keyed) => cancelSitePhoto(id, reason, keyed)}
      />
    </Card>
  )
}

/**
 * Holds the image in its own state, so it is fetched again after the card has been unmounted.
 */
function Picture({ id, title }: { id: string; title: string }) {
  const [image, setImage] = useState<string | null>(null)
  const { busy, problem, ask } = useAsking(tr('add site photos'))
  const show = async () => {
    // The image is set only when an answer came. Otherwise the button stays for another try, with
    // the problem under it.
    const found = await ask(() => sitePhotoImage(id))
    if (found) setImage(found.image)
  }
  // Once there is an image, the button gives way to it for as long as the card is mounted.
  if (image) return <Image source={{ uri: image }} alt={title} style={styles.picture} />
  return (
    <>
      <Btn
        kind="ghost"
        label={busy ? tr('Loading…') : tr('Show the photo')}
        disabled={busy}
        onPress={() => void show()}
      />
      <Err text={problem} />
    </>
  )
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 200, borderRadius: 10, resizeMode: 'cover' },
})
