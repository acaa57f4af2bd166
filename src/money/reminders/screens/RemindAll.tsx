/*
 * Loads a preview of everybody overdue and of quotations to follow up, and sends one reminder to
 * each that is not left out. Overdue works out the ids to send from the preview and the user's own
 * exclusions, asks for confirmation, books the send and then reloads the preview. With no channel
 * connected there is no bulk button, and the cards offer the user's own WhatsApp instead.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { remindAll, remindAllPreview, type RemindAllPreview } from '#/money/messaging/client'
import { CHANNEL_NAMES, MESSAGE_CHANNELS } from '#/money/messaging/rules/messageKinds'
import { LoadedTab } from '#/ui/compact/LoadedTab'
import { useBooking } from '#/ui/page/useBooking'
import { PartyToRemind } from './PartyToRemind'
import { QuotationToFollow } from './QuotationToFollow'

/**
 * Used when the preview gives no perMinute. It only feeds the wording of the confirmation; nothing
 * here slows the sending down.
 */
const PER_MINUTE = 20

/** One reminder now to everybody who is overdue. */
export function RemindAll({ online }: { online: boolean }) {
  const load = useLoad(remindAllPreview)
  return (
    <LoadedTab load={load} refused={tr('Your role cannot see who owes money. Ask the owner.')}>
      {(preview) =>
        preview.parties.length + preview.quotations.length === 0 ? (
          <EmptyState
            of="people"
            title={tr('Nobody is overdue')}
            body={tr('No bill is past its due date with money left on it.')}
          />
        ) : (
          <Overdue preview={preview} online={online} onSent={load.reload} />
        )
      }
    </LoadedTab>
  )
}

interface OverdueProps {
  preview: RemindAllPreview
  online: boolean
  onSent: () => Promise<void>
}

function Overdue({ preview, online, onSent }: OverdueProps) {
  const { parties, quotations, totalOverduePaise, perMinute = PER_MINUTE } = preview
  // Holds the ids left out rather than those chosen, so everybody starts out included. Contact ids
  // and estimate ids share this one set.
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set())
  const { busy, book } = useBooking<{ queued: number }>({
    form: 'remind all',
    doing: tr('send reminders'),
    tell: ({ queued }) => trf('{0} reminders', queued),
    failed: tr('Could not send'),
  })
  // Filtering MESSAGE_CHANNELS keeps its order, so the names read the same way on the card and in
  // the question.
  const channels = MESSAGE_CHANNELS.filter((channel) => preview.channels[channel])
  const names = channels.map((channel) => CHANNEL_NAMES[channel]).join(', ')
  const isConnected = channels.length > 0
  // Customers reminded today or blocked are dropped here as well as in their cards, since their
  // ids are never in leftOut unless somebody toggled them. Of five parties with one reminded, one
  // blocked and one left out, two ids remain; one open quotation brings count to 3.
  const contactIds = parties
    .filter(
      (party) => !party.remindedToday && !party.blockedReason && !leftOut.has(party.contactId),
    )
    .map((party) => party.contactId)
  const estimateIds = quotations
    .filter(({ blockedReason, estimateId }) => !blockedReason && !leftOut.has(estimateId))
    .map(({ estimateId }) => estimateId)
  const count = contactIds.length + estimateIds.length

  // Builds a new set each time, because React would not render again for the same set changed in
  // place.
  const toggle = (id: string) =>
    setLeftOut((now) =>
      now.has(id) ? new Set([...now].filter((one) => one !== id)) : new Set([...now, id]),
    )
  // A falsy result from book ends the run with no message from here and no reload. A successful
  // run may still queue 0, which gets its own wording. The reload comes last and brings in who has
  // now been reminded.
  const send = async () => {
    const sent = await book((keyed) => remindAll(contactIds, estimateIds, channels, keyed))
    if (!sent) return
    alert(
      tr('Queued'),
      sent.queued > 0
        ? trf(
            '{0} messages are on their way. See them in Messages to customers → Sent log.',
            sent.queued,
          )
        : tr('Nothing new to send — these were already reminded today.'),
    )
    await onSent()
  }
  // The Send button keeps the ids and channels of the render in which the question was asked, so
  // what goes out matches the count shown.
  const ask = () =>
    alert(
      trf('Send {0} reminders?', count),
      trf(
        'They go by {0}, about {1} a minute. Customers who said no, or have not agreed, are skipped.',
        names,
        perMinute,
      ),
      [
        { text: tr('Cancel'), style: 'cancel' },
        { text: tr('Send'), onPress: () => void send() },
      ],
    )
  const total = formatPaise(totalOverduePaise)
  // Without a connected channel isChosen is undefined, which hides the chips and brings up the
  // WhatsApp buttons on the cards.
  const choice = (id: string) => ({
    isChosen: isConnected ? !leftOut.has(id) : undefined,
    onToggle: () => toggle(id),
  })
  // An empty list passes every(), so the length check keeps the "None of these customers" line
  // away when there are only quotations.
  return (
    <>
      <Card guide="reminders.remindAll">
        <Body strong>
          {parties.length === 1
            ? trf('{0} party owes {1} past the due date', 1, total)
            : trf('{0} parties owe {1} past the due date', parties.length, total)}
        </Body>
        <Body>
          {isConnected
            ? trf('Sends by {0}.', names)
            : tr(
                'Not connected — add your key in Integrations to send all at once. Until then, send each one from your own WhatsApp below.',
              )}
        </Body>
        {isConnected && (
          <Btn
            label={trf('Send {0} reminders', count)}
            disabled={!online || count === 0}
            busy={busy}
            onPress={ask}
          />
        )}
        {isConnected && parties.length > 0 && parties.every((party) => party.blockedReason) && (
          <Body>{tr('None of these customers can be reminded. Each one says why.')}</Body>
        )}
      </Card>
      {parties.map((party) => (
        <PartyToRemind key={party.contactId} party={party} {...choice(party.contactId)} />
      ))}
      {quotations.length > 0 && <Section>{tr('Quotations to follow up')}</Section>}
      {quotations.map((quotation) => (
        <QuotationToFollow
          key={quotation.estimateId}
          quotation={quotation}
          {...choice(quotation.estimateId)}
        />
      ))}
    </>
  )
}
