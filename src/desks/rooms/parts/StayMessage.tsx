/*
 * Offers to send the guest a confirmation over WhatsApp, with the text written in advance and the
 * sending left to the user. A guest whose phone gives no usable number gets a note instead of the
 * button.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { waLink, waNumber, withPoweredBy } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import type { RoomStay } from '../rules/records'
import { bookedText } from './stayTexts'

/** Tells the guest of the booking in writing. */
export function StayMessage({ stay }: { stay: RoomStay }) {
  // Has to stay above the early return, as hooks must run in the same order on each render.
  const business = useBusiness()
  // An empty trade name is skipped like a missing one, which ?? would not do. The last words also
  // serve while the business is not loaded.
  const shop = business?.tradeName || business?.legalName || tr('our lodge')
  // Nobody is waited for any more.
  if (stay.status === 'CANCELLED' || stay.status === 'NO_SHOW') return null
  // The link is built at the press. A failure to open it ends in the alert, so the promise can be
  // dropped here without an unhandled rejection.
  const tell = () =>
    void openLink(waLink(stay.customerPhone, withPoweredBy(bookedText(stay, shop)))).catch(() =>
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
    )
  return (
    <>
      <Section>{tr('Tell the guest')}</Section>
      {waNumber(stay.customerPhone) === null ? (
        <Note>
          {tr('This guest has no phone number — add one on the customer to send on WhatsApp.')}
        </Note>
      ) : (
        <View style={{ gap: 8, marginBottom: 12 }}>
          <Btn kind="ghost" label={tr('WhatsApp: booking confirmed')} onPress={tell} />
          <Words tone="quiet">
            {tr('WhatsApp opens with the message written — you press Send.')}
          </Words>
        </View>
      )}
    </>
  )
}
