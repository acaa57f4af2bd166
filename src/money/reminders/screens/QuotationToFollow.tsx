import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { openLink } from '#/platform/links'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import type { RemindAllPreview } from '#/money/messaging/client'
import { type Choice, ReminderCard } from './ReminderCard'

interface QuotationToFollowProps extends Choice {
  quotation: RemindAllPreview['quotations'][number]
}

export function QuotationToFollow({ quotation, isChosen, onToggle }: QuotationToFollowProps) {
  const { name, number, totalPaise, message, waLink } = quotation
  return (
    <ReminderCard
      title={[name, number ?? '', formatPaise(totalPaise)].join(' · ')}
      isChosen={isChosen}
      onToggle={onToggle}
    >
      <Body>{message}</Body>
      {isChosen === undefined && waLink && (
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
