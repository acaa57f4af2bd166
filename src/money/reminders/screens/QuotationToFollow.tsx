/*
 * Draws one quotation to follow up, with its total, its message and the reason it is blocked, if
 * there is one. The choice comes from the parent and is withdrawn when the quotation is blocked;
 * the link to the user's own WhatsApp then takes its place.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useTheme } from '#/ui/theme/theme'
import type { RemindAllPreview } from '#/money/messaging/client'
import { outboxReasonText } from '#/money/messaging/rules/outboxReasonText'
import { type Choice, ReminderCard } from './ReminderCard'

interface QuotationToFollowProps extends Choice {
  quotation: RemindAllPreview['quotations'][number]
}

export function QuotationToFollow({ quotation, isChosen, onToggle }: QuotationToFollowProps) {
  const t = useTheme()
  const { name, number, totalPaise, message, waLink } = quotation
  const blocked = outboxReasonText(quotation.blockedReason)
  // Undefined in two cases: the parent has no connected channel, or this quotation is blocked.
  // Both hide the Send/Skip chip and allow the WhatsApp button, provided there is a waLink.
  const chosen = blocked ? undefined : isChosen
  return (
    <ReminderCard
      title={[name, number ?? '', formatPaise(totalPaise)].join(' · ')}
      isChosen={chosen}
      onToggle={onToggle}
    >
      {blocked && <Body style={{ color: t.warning }}>{tr(blocked)}</Body>}
      <Body>{message}</Body>
      {chosen === undefined && waLink && (
        <Btn
          small
          ghost
          label={tr('Send on my WhatsApp')}
          onPress={() => void openLink(waLink).catch(() => {})}
        />
      )}
    </ReminderCard>
  )
}
