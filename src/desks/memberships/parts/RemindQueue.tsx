/*
 * Walks somebody through a list of prepared messages, one chat at a time. Items whose phone gives
 * no WhatsApp number are set aside first and merely counted; the position then runs over the rest.
 * Opening a chat or skipping moves it on, and past the last item the card reports that it is
 * through.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { waNumber } from '#/money/messages'
import { openChat } from '#/sell/issued/messages/openChat'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'

export interface RemindItem {
  key: string
  name: string
  phone: string | null | undefined
  /** The whole message. */
  text: string
}

interface RemindQueueProps {
  items: readonly RemindItem[]
  title: string
  onClose: () => void
}

/** One prepared message after the other: WhatsApp opens with each, and somebody presses Send there. */
export function RemindQueue({ items, title, onClose }: RemindQueueProps) {
  // An index into the reachable items, not into all of them. The list should stay the same while
  // the queue is open, or the position would point at somebody else; RemindAll holds on to its
  // list for that reason.
  const [at, setAt] = useState(0)
  const [busy, setBusy] = useState(false)
  const reachable = items.filter(({ phone }) => waNumber(phone) !== null)
  const leftOut = items.length - reachable.length
  // Undefined once the position has passed the end: with 3 reachable items, that is at 3.
  const item = reachable[at]

  const next = () => setAt((now) => now + 1)
  async function open({ phone, text }: RemindItem): Promise<void> {
    // Both buttons are disabled while the chat opens, so a second press cannot move the queue on
    // twice.
    setBusy(true)
    // Whom WhatsApp did not open for was not reminded.
    if (await openChat(phone, text)) next()
    setBusy(false)
  }
  return (
    <Card gap={8}>
      <Body strong>{title}</Body>
      {reachable.length === 0 && (
        <Words>{tr('Nobody here has a phone number to send a WhatsApp to.')}</Words>
      )}
      {item && (
        <>
          <Words>{trf('{0} of {1}: {2}', at + 1, reachable.length, item.name)}</Words>
          <BtnRow>
            <Btn
              flex={2}
              label={tr('Open WhatsApp, then go to the next')}
              disabled={busy}
              onPress={() => void open(item)}
            />
            <Btn flex={1} kind="ghost" label={tr('Skip')} disabled={busy} onPress={next} />
          </BtnRow>
          <Words tone="quiet">
            {tr(
              'WhatsApp opens with the message written — you press Send there, then come back for the next one.',
            )}
          </Words>
        </>
      )}
      {reachable.length > 0 && !item && (
        <Words>{trf('All {0} reminders were opened.', reachable.length)}</Words>
      )}
      {leftOut > 0 && (
        <Words tone="quiet">{trf('{0} have no phone number and are left out.', leftOut)}</Words>
      )}
      <Btn kind="ghost" label={item ? tr('Stop') : tr('Done')} onPress={onClose} />
    </Card>
  )
}
