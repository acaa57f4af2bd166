import { tr } from '#/i18n/tr'
import { waNumber } from '#/money/messages'
import { openChat } from '#/sell/issued/messages/openChat'
import { Btn } from '#/ui/doc/Btn'

interface WhatsAppBtnProps {
  phone: string | null | undefined
  text: string
}

/** Opens WhatsApp with a message written; nothing is sent until somebody presses Send there. */
export function WhatsAppBtn({ phone, text }: WhatsAppBtnProps) {
  const canSend = waNumber(phone) !== null
  return (
    <Btn
      kind="ghost"
      label={canSend ? tr('Remind on WhatsApp') : tr('No phone number')}
      disabled={!canSend}
      onPress={() => void openChat(phone, text)}
    />
  )
}
