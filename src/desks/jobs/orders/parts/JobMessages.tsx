/*
 * Offers two written WhatsApp messages about a job: that it was received, and that it is ready.
 * The texts come from receivedText and readyText, and waLink puts them into a link to the
 * customer's phone. Pressing a button only opens that link; the person sends the message, and
 * nothing is noted on the job.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { waLink, waNumber } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { useTrade } from '#/trade/useTrade'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Section } from '#/ui/doc/Section'
import { useJobWords } from '../../parts/useJobWords'
import type { JobOrder } from '../../rules/jobOrder'
import { readyText, receivedText } from './jobTexts'

interface JobMessagesProps {
  job: JobOrder
}

/** Tells the customer in writing what was handed in, and when it can be fetched. */
export function JobMessages({ job }: JobMessagesProps) {
  const trade = useTrade()
  const words = useJobWords(job.kind)
  const business = useBusiness()
  // An empty trade name also falls through to the legal name, because of ||. If neither is there,
  // the messages leave out their closing line.
  const shop = business?.tradeName || business?.legalName || ''
  // Nobody leaves a wedding with the shop, or fetches it; what was handed over has nothing left to tell.
  if (['CANCELLED', 'DELIVERED'].includes(job.status) || job.kind === 'EVENT') return null
  // One test serves both buttons and the note below them, so a disabled button comes with its
  // reason.
  const hasNumber = waNumber(job.customerPhone) !== null
  // The press does not wait for the link. The catch turns a failure to open into an alert, where
  // it would otherwise be an unhandled rejection.
  const tell = (text: string) =>
    void openLink(waLink(job.customerPhone, text)).catch(() =>
      alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
    )
  return (
    <>
      <Section>{tr('TELL THE CUSTOMER ON WHATSAPP')}</Section>
      <View style={{ gap: 8 }}>
        <Btn
          kind="ghost"
          label={tr('WhatsApp: received')}
          disabled={!hasNumber}
          onPress={() => tell(receivedText(job, { shop, trade, problemWord: words.problem }))}
        />
        <Btn
          kind="ghost"
          label={tr('WhatsApp: ready for pickup')}
          disabled={!hasNumber}
          onPress={() => tell(readyText(job, { shop, trade }))}
        />
        <Words tone="quiet">
          {hasNumber
            ? tr('WhatsApp opens with the message written — you press Send.')
            : tr(
                'No mobile number is saved for this customer. Add one on the customer to send these messages on WhatsApp.',
              )}
        </Words>
      </View>
    </>
  )
}
