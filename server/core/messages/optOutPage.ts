import { CHANNEL_NAMES } from '#/money/messaging/rules/messageKinds'
import type { ConsentChannel } from '#/money/reminders/client'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { customerPage } from '../parties/customerPage'

interface OptOutPage {
  shopName: string
  channel: ConsentChannel
  isStopped: boolean
}

/** Where a customer stops a shop's reminders: the button does it, not the look at the page. */
export function optOutPage(link: OptOutPage | null): Response {
  const title = 'Stop reminders'
  if (!link) {
    return customerPage(
      title,
      '<h1>This link does not open anything.</h1><p>Ask the shop for a new one.</p>',
    )
  }
  const by = `${escapeHtml(link.shopName)} by ${CHANNEL_NAMES[link.channel]}`
  return customerPage(
    title,
    link.isStopped
      ? `<h1>Stopped.</h1><p>You get no more messages from ${by}.</p>`
      : `<h1>Stop messages from ${by}?</h1>
<form method="post" enctype="multipart/form-data"><button name="stop" value="yes">Stop messages</button></form>`,
  )
}
