/*
 * Draws one overdue customer in the remind-all list: what is owed, why a reminder may be held
 * back, and the message itself. The parent owns the choice and passes it down; the card gets it
 * only when this customer can still be reminded today. Where the shop's channels cannot be used, a
 * button opens the user's own WhatsApp through remindOnWhatsApp instead.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { shownName } from '#/masters/parties/rules/partyName'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useTheme } from '#/ui/theme/theme'
import type { RemindAllPreview } from '#/money/messaging/client'
import { remindOnWhatsApp } from '#/money/messaging/remindOnWhatsApp'
import { outboxReasonText } from '#/money/messaging/rules/outboxReasonText'
import { type Choice, ReminderCard } from './ReminderCard'

interface PartyToRemindProps extends Choice {
  party: RemindAllPreview['parties'][number]
}

export function PartyToRemind({ party, isChosen, onToggle }: PartyToRemindProps) {
  const t = useTheme()
  const blocked = outboxReasonText(party.blockedReason)
  // Facts that do not apply are left out, so no empty separators appear. With two bills and no old
  // balance the line starts "2 bills overdue"; with an invoiceCount of 0 no bill count is shown.
  // "Of it" refers to the balance in the title.
  const facts = [
    ...(party.invoiceCount === 1 ? [tr('1 bill overdue')] : []),
    ...(party.invoiceCount > 1 ? [trf('{0} bills overdue', party.invoiceCount)] : []),
    ...(party.oldPaise > 0 ? [`${tr('Old balance')} ${formatPaise(party.oldPaise)}`] : []),
    trf('{0} of it overdue', formatPaise(party.overduePaise)),
    ...(party.remindedToday ? [tr('Reminded today')] : []),
  ]
  return (
    <ReminderCard
      title={dotted([shownName(party.name), party.town, formatPaise(party.balancePaise)])}
      isChosen={party.remindedToday || party.blockedReason ? undefined : isChosen}
      onToggle={onToggle}
    >
      <Body dim>{facts.join(' · ')}</Body>
      {blocked && <Body style={{ color: t.warning }}>{tr(blocked)}</Body>}
      <Body>{party.message}</Body>
      {(isChosen === undefined || hasNoAddress(party)) && party.waLink && (
        <OwnWhatsApp contactId={party.contactId} link={party.waLink} />
      )}
    </ReminderCard>
  )
}

/** The shop's channels do not lead to this customer: the user's own WhatsApp may. */
const hasNoAddress = ({ blockedReason }: PartyToRemindProps['party']): boolean =>
  blockedReason === 'no_email_on_party' || blockedReason === 'no_phone_on_party'

/**
 * Keeps its own waiting state, so fetching one customer's link disables that customer's button and
 * no other.
 */
function OwnWhatsApp({ contactId, link }: { contactId: string; link: string }) {
  const [isWaiting, setWaiting] = useState(false)
  async function open(): Promise<void> {
    setWaiting(true)
    await remindOnWhatsApp(contactId, link)
    setWaiting(false)
  }
  return (
    <Btn
      small
      ghost
      label={isWaiting ? tr('Getting the link…') : tr('Send on my WhatsApp')}
      disabled={isWaiting}
      onPress={() => void open()}
    />
  )
}
