/*
 * Shows the photo of a member, lets the desk take, replace or remove it, and prints the member
 * card. Taking a photo runs through the camera first and then through `save`, which removing uses
 * as well, so both go out as the same request under the same permission. Two flags cover the two
 * stretches of work: `isTaking` the camera and `busy` the request, and the photo buttons are
 * disabled during either.
 */
import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { useShopHead } from '#/billing/useSeller'
import { Err } from '#/desks/kit/Err'
import { useDeed } from '#/desks/kit/useDeed'
import { useMayPress } from '#/desks/kit/useMayPress'
import { tr, trf } from '#/i18n/tr'
import { captureProductImage } from '#/masters/items/captureProductImage'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Words } from '#/ui/Words'
import { useTheme } from '#/ui/theme/theme'
import { setEnrolmentPhoto } from '../../client'
import { printMemberCard } from '../../parts/printMemberCard'
import type { Enrolment } from '../../rules/enrolment'

interface MemberPhotoProps {
  e: Enrolment
  open: boolean
  shop: string
}

/** The face that whoever stands at the door compares, and the card that it is printed on. */
export function MemberPhoto({ e, open, shop }: MemberPhotoProps) {
  const t = useTheme()
  const shopHead = useShopHead(shop)
  const { id, photo, customerName } = e
  // Shared by the permission check and the deed, so both speak of the same request. `as const`
  // keeps the template as a literal type instead of a plain string.
  const sends = `PUT /enrolments/${id}/photo` as const
  const [isTaking, setTaking] = useState(false)
  const { mayPress } = useMayPress(sends)
  const { busy, problem, run, mayDo } = useDeed({
    sends,
    doing: tr('change photos'),
    tell: () => customerName ?? '',
  })
  // A data URL sets the photo and null removes it.
  const save = (dataUrl: string | null) => run((keyed) => setEnrolmentPhoto(id, dataUrl, keyed))

  // The flag goes up before the camera opens, because `busy` knows only of the request; otherwise
  // a second press could open the camera twice.
  async function take(): Promise<void> {
    setTaking(true)
    try {
      // Asks for a square picture, to match the square frame it is shown in.
      const taken = await captureProductImage('camera', { aspect: [1, 1], quality: 0.5 })
      // Awaited, so the `finally` below runs only after the request has ended and not while it is
      // under way.
      if (taken.ok) await save(taken.dataUrl)
      else if (taken.reason !== 'cancelled') {
        // Backing out of the camera is a choice and stays silent; other reasons are told to the
        // user.
        alert(tr('Could not take the photo'), tr(taken.detail ?? ''))
      }
    } finally {
      // Runs after success, cancelling and errors alike, so the buttons cannot stay stuck on
      // "Working…".
      setTaking(false)
    }
  }
  const isBusy = busy || isTaking
  // Changing or removing the photo needs an open enrolment and the right to do it. Printing the
  // card depends on neither, so it is there for a cancelled enrolment too.
  return (
    <View style={styles.row}>
      <View style={[styles.frame, { borderColor: t.cardBorder }]}>
        {photo ? (
          <Image
            source={{ uri: photo }}
            alt={trf('Photo of {0}', customerName ?? '')}
            style={styles.photo}
          />
        ) : (
          <Words tone="quiet">{tr('No photo')}</Words>
        )}
      </View>
      <View style={styles.buttons}>
        {open && mayDo && (
          <Btn
            kind="ghost"
            label={isBusy ? tr('Working…') : tr('Member photo')}
            disabled={isBusy || !mayPress}
            onPress={() => void take()}
          />
        )}
        {open && photo && mayDo && (
          <Btn
            kind="ghost"
            label={tr('Remove photo')}
            disabled={isBusy || !mayPress}
            onPress={() => void save(null)}
          />
        )}
        <Btn
          kind="ghost"
          label={tr('Print member card')}
          onPress={() => void printMemberCard(e, shopHead)}
        />
        <Err text={problem} />
      </View>
    </View>
  )
}

/**
 * The photo has the size of the frame, 96 by 96, and `overflow: 'hidden'` cuts its corners to the
 * frame's radius.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, marginBottom: 8 },
  frame: {
    width: 96,
    height: 96,
    borderWidth: 1,
    borderRadius: 10,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  photo: { width: 96, height: 96 },
  buttons: { flex: 1, minWidth: 0, gap: 6 },
})
