/*
 * Converts the server's messaging settings into a form of editable text and back. sendingForm
 * fills the form, withChannel works out changes to it, quietTimesFit checks the times, and
 * typedSettings builds the update to be sent. Nulls become empty text or defaults on the way in,
 * so the way back has to restore their meaning.
 */
import type { MessageChannel, MessagingSettings } from '../client'
import { isQuietTime } from '#/money/reminders/rules/quietTime'

/** The settings as they are typed. */
export interface SendingForm {
  autoSend: MessagingSettings['autoSend']
  transactionAlerts: boolean
  whatsappProvider: string | null
  emailFromName: string
  emailReplyTo: string
  /**
   * Addresses in one line of text, split again on commas or white space by typedSettings.
   */
  cc: string
  bcc: string
  /**
   * Empty stands for no follow-up; both null and 0 from the server show as empty.
   */
  followUpDays: string
  followUpAuto: boolean
  /**
   * Has no field on the server, where quiet hours are off when the times are null.
   */
  isQuiet: boolean
  quietStart: string
  quietEnd: string
  foreignNumbers: boolean
}

export function sendingForm(settings: MessagingSettings): SendingForm {
  const { quietStart, quietEnd } = settings
  // Both times are needed; with only one set, quiet hours count as off and both fields show the
  // defaults 21:00 and 08:00.
  const isQuiet = Boolean(quietStart && quietEnd)
  return {
    autoSend: settings.autoSend,
    transactionAlerts: settings.transactionAlerts,
    whatsappProvider: settings.whatsappProvider,
    emailFromName: settings.emailFromName ?? '',
    emailReplyTo: settings.emailReplyTo ?? '',
    cc: settings.emailCc.join(', '),
    bcc: settings.emailBcc.join(', '),
    followUpDays: settings.quotationFollowUpDays ? String(settings.quotationFollowUpDays) : '',
    followUpAuto: settings.quotationFollowUpAuto,
    isQuiet,
    quietStart: (isQuiet && quietStart) || '21:00',
    quietEnd: (isQuiet && quietEnd) || '08:00',
    foreignNumbers: settings.foreignNumbers,
  }
}

/**
 * Times are checked only while quiet hours are on, because typedSettings sends null for them
 * otherwise.
 */
export const quietTimesFit = ({ isQuiet, quietStart, quietEnd }: SendingForm): boolean =>
  !isQuiet || (isQuietTime(quietStart) && isQuietTime(quietEnd))

const addresses = (typed: string): string[] => typed.split(/[,\s]+/).filter(Boolean)

/**
 * Leaves out what the form does not edit, such as canEdit and the provider list. Follow-up days
 * keep only their digits: "7 days" becomes 7, and blank text becomes null.
 */
export function typedSettings(form: SendingForm): Partial<MessagingSettings> {
  const days = form.followUpDays.trim()
  return {
    autoSend: form.autoSend,
    transactionAlerts: form.transactionAlerts,
    whatsappProvider: form.whatsappProvider,
    emailFromName: form.emailFromName,
    emailReplyTo: form.emailReplyTo,
    emailCc: addresses(form.cc),
    emailBcc: addresses(form.bcc),
    quotationFollowUpDays: days ? Number(days.replace(/\D/g, '')) : null,
    quotationFollowUpAuto: form.followUpAuto,
    quietStart: form.isQuiet ? form.quietStart : null,
    quietEnd: form.isQuiet ? form.quietEnd : null,
    foreignNumbers: form.foreignNumbers,
  }
}

/** Puts a channel on or off the list of a kind of message; alerts are on while any channel sends them. */
export function withChannel(
  { autoSend }: SendingForm,
  kind: string,
  channel: MessageChannel,
  isOn: boolean,
): Partial<SendingForm> {
  // The channel is removed first in either case, so switching it on twice cannot list it twice. A
  // kind without an entry starts from an empty list.
  const others = (autoSend[kind] ?? []).filter((one) => one !== channel)
  // A channel switched on goes to the end, so the order follows the switching and not the channel
  // list.
  const channels = isOn ? [...others, channel] : others
  return {
    autoSend: { ...autoSend, [kind]: channels },
    ...(kind === 'alerts' && { transactionAlerts: channels.length > 0 }),
  }
}
