/*
 * Holds the help texts that ship with the application: five topics and ten questions with their
 * answers. A question belongs to a topic through its topic field, which repeats the key of an
 * entry in TOPICS. The two interfaces also type what listTopics and listFaqs get from the server,
 * so a change to their fields touches both sources.
 */
import { trk } from '#/i18n/tr'

/**
 * topicLabel in client.ts searches by key and falls back to the key itself: 'gst' gives 'GST and
 * books', and a key it does not find is shown as it is.
 */
export interface SupportTopic {
  key: string
  /** For `tr`. */
  label: string
}

/**
 * Every key here has at least one entry in FAQS. Renaming a key means changing those entries as
 * well, or their questions lose their topic.
 */
export const TOPICS: readonly SupportTopic[] = [
  { key: 'billing', label: trk('Billing') },
  { key: 'stock', label: trk('Items & stock') },
  { key: 'gst', label: trk('GST and books') },
  { key: 'printing', label: trk('Printing and scanning') },
  { key: 'account', label: trk('Account and data') },
]

export interface SupportFaq {
  /**
   * Has to equal the key of a SupportTopic. The type is a plain string, so the compiler does not
   * notice a misspelt one.
   */
  topic: string
  question: string
  answer: string
}

/** What shops ask most. Each answer is true of the application as it is. */
export const FAQS: readonly SupportFaq[] = [
  {
    topic: 'billing',
    question: trk('Can I make bills without internet?'),
    answer: trk(
      'Yes. A bill gets its number and can be printed on this phone. It goes to the server by itself once the phone is online again.',
    ),
  },
  {
    topic: 'billing',
    question: trk('How do I correct a finished bill?'),
    answer: trk(
      'Open the bill and edit it. Its number stays, and the history shows what was changed. Where that is no longer possible, the bill says so and why.',
    ),
  },
  {
    topic: 'billing',
    question: trk('A customer brings goods back. What do I do?'),
    answer: trk(
      'Make a credit note for the bill. The goods come back into stock, and you choose whether the money is paid back or kept for the next bill.',
    ),
  },
  {
    topic: 'stock',
    question: trk('Why does an item show less than zero in stock?'),
    answer: trk(
      'More of it was sold than came in. Enter the purchase bill that is missing, or count the item and correct its stock.',
    ),
  },
  {
    topic: 'stock',
    question: trk('How do I change the price of many items at once?'),
    answer: trk(
      'Choose Change many items in the menu. You see each new price before anything is saved.',
    ),
  },
  {
    topic: 'gst',
    question: trk('Does the app file my GST returns?'),
    answer: trk(
      'It works them out from your bills and checks them. You file them on the GST portal, or with a code from the portal, and keep the ARN here.',
    ),
  },
  {
    topic: 'gst',
    question: trk('How does my accountant get the books?'),
    answer: trk(
      'Invite your accountant under CA access, or send the files for their accounting program from Accounting.',
    ),
  },
  {
    topic: 'printing',
    question: trk('The printer does not print. What can I check?'),
    answer: trk(
      'Switch it on, keep the phone close and print a test slip under Devices & sync. If nothing comes, pair the printer again in the Bluetooth settings of the phone.',
    ),
  },
  {
    topic: 'account',
    question: trk('My phone is lost or broken. Is my data gone?'),
    answer: trk(
      'No. Everything that was sent is on the server: sign in on another phone. Then sign the lost one out under Devices & sync.',
    ),
  },
  {
    topic: 'account',
    question: trk('Can two phones make bills at the same time?'),
    answer: trk(
      'Yes. Each phone gives its own numbers while it is offline, so no two bills share one.',
    ),
  },
]
