/*
 * Builds the page a customer sees on opening an opt-out link, in one of three forms: the link is
 * unknown, the messages are already stopped, or a button asks for confirmation. Nothing is changed
 * while rendering; the form has no action, so it posts back to the address the page was opened at.
 */
import { CHANNEL_NAMES } from '#/money/messaging/rules/messageKinds'
import type { ConsentChannel } from '#/money/reminders/client'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import { customerPage } from '../parties/customerPage'
import type { Reader } from '../parties/reader'

interface OptOutPage {
  shopName: string
  channel: ConsentChannel
  isStopped: boolean
}

/** Where a customer stops a shop's reminders: the button does it, not the look at the page. */
export function optOutPage(link: OptOutPage | null, { tr, trf, lang }: Reader): Response {
  const page = (body: string) => customerPage(tr('Stop reminders'), body, lang)
  if (!link) {
    return page(
      `<h1>${tr('This link does not open anything.')}</h1><p>${tr('Ask the shop for a new one.')}</p>`,
    )
  }
  // The shop's name lands inside markup below, so it is escaped before being filled in.
  const by = [escapeHtml(link.shopName), tr(CHANNEL_NAMES[link.channel])] as const
  return page(
    link.isStopped
      ? `<h1>${tr('Stopped.')}</h1><p>${trf('You get no more messages from {0} by {1}.', ...by)}</p>`
      : `<h1>${trf('Stop messages from {0} by {1}?', ...by)}</h1>
<form method="post" enctype="multipart/form-data"><button name="stop" value="yes">${tr('Stop messages')}</button></form>`,
  )
}
