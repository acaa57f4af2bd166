/*
 * Describes the payment, reminder, message and notification screens as plain data for a guide,
 * with no logic beyond calls to the helpers that build the anchors. Each screen entry joins a
 * route to a translatable title and description, a string of search words, and the ids of related
 * screens. Some entries also list anchors, which point at single fields, buttons or sections
 * within that screen. Entries refer to each other only by id strings, and several related ids,
 * such as customers and banking, belong to screens that are not described in this list. The topics
 * list is empty, so this area contributes screens only.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { button, field, section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * Each screen's id equals its route name, and each anchor id starts with the screen's id and a
 * dot, so renaming a screen means changing these together with the related lists that mention it.
 * A fifth argument to field names the section that holds it: alertSettings.from sits under
 * alertSettings.quiet, which is listed before it. Where such a field has no search words, an empty
 * string keeps the section id in fifth place. The words strings mix English, romanised and
 * native-script terms in one untranslated string, some with a number after a caret, while titles
 * and descriptions go through trk.
 */
export const moneyGuide: AreaGuide = {
  screens: [
    {
      id: 'recordPayment',
      route: { name: 'recordPayment' },
      title: trk('Record Payment'),
      about: trk('Money that a customer gave you, put on their bills.'),
      words:
        'record^4 receive^5 received^4 jama^5 payment^5 entry liya mila wasool जमा^5 मिला જમા^5 મળ્યા',
      related: ['collection', 'customers'],
      anchors: [
        field(
          'recordPayment.party',
          trk('Customer'),
          trk('Who paid. Type a part of the name.'),
          'payer who',
        ),
        field(
          'recordPayment.amount',
          trk('Amount'),
          trk('How much you received.'),
          'how much rakam',
        ),
        button('recordPayment.save', trk('Record payment'), trk('Keeps the payment.')),
      ],
    },
    {
      id: 'paymentInbox',
      route: { name: 'paymentInbox' },
      title: trk('Payments received'),
      about: trk('Apply, match, refund, receipt'),
      words: 'payments^4 received^5 receipt^4 refund^4 match advance रसीद रिफंड રસીદ રિફંડ',
      related: ['recordPayment', 'banking'],
    },
    {
      id: 'collection',
      route: { name: 'collection' },
      title: trk('Payment Collection'),
      about: trk('Who owes you, since when, and a reminder to each.'),
      words:
        'collection^5 customer^3 due^5 dues^5 udhaar^5 unpaid^5 khata^3 outstanding^4 vasuli recovery pending वसूली^5 उधारी^4 ઉઘરાણી^5 ઉધારી',
      related: ['reminders', 'customers'],
    },
    {
      id: 'reminders',
      route: { name: 'reminders' },
      title: trk('Payment reminders'),
      about: trk('Nudges to customers who owe you'),
      words: 'reminder^5 remind^5 yaad^4 due message whatsapp याद^4 રિમાઇન્ડર^5 યાદ^4',
      related: ['collection', 'alertSettings'],
      anchors: [
        section(
          'reminders.remindAll',
          trk('Remind all'),
          trk('Sends a reminder to everybody who owes you.'),
          'all^4 everybody^5 everyone^5 once together saath sabko sab सबको બધાને',
        ),
        button(
          'reminders.send',
          trk('Send due now'),
          trk('Under “Queue”: sends the reminders whose day has come.'),
          'now queue',
        ),
      ],
    },
    {
      id: 'messages',
      route: { name: 'messages' },
      title: trk('Messages to customers'),
      about: trk('What goes out on its own, and what it says'),
      words:
        'message^5 messages^5 whatsapp^4 sms^5 email^4 wording^4 automatic auto template मैसेज^5 ऑटो મેસેજ^5 ઓટો',
      related: ['reminders', 'integrations', 'printSettings'],
      anchors: [
        section(
          'messages.quiet',
          trk('Quiet hours'),
          trk('Hours in which no message goes to a customer.'),
          'quiet night raat रात રાત',
        ),
        section(
          'messages.reviewLink',
          trk('Review link in a message'),
          trk('Open the wording of a message that asks for a review.'),
        ),
        button(
          'messages.test',
          trk('Send a test to my number'),
          trk('A message to yourself, as a customer would get it.'),
          'test^5 try टेस्ट ટેસ્ટ',
        ),
      ],
    },
    {
      id: 'alertSettings',
      route: { name: 'alertSettings' },
      title: trk('Notifications'),
      about: trk('Who hears what, and when'),
      words: 'notification^5 alert^5 alerts^5 summary digest daily सूचना^5 अलर्ट^5 સૂચના^5 અલર્ટ^5',
      related: ['notifications', 'reminders'],
      anchors: [
        section(
          'alertSettings.shop',
          trk('Alerts for the shop'),
          trk('Who in the shop hears of sales, stock and dues.'),
        ),
        field(
          'alertSettings.owner',
          trk('Alerts for the owner'),
          trk('On or off for the owner.'),
          'owner malik',
          'alertSettings.shop',
        ),
        field(
          'alertSettings.staff',
          trk('Alerts for staff'),
          trk('On or off for the staff.'),
          '',
          'alertSettings.shop',
        ),
        field(
          'alertSettings.digest',
          trk('Summary'),
          trk('The figures of the shop in one message, daily or weekly.'),
          'summary^5 digest^5 daily weekly',
          'alertSettings.shop',
        ),
        field(
          'alertSettings.channels',
          trk('Send alerts by'),
          trk('In the app, or by WhatsApp, SMS or email.'),
          'whatsapp sms email',
          'alertSettings.shop',
        ),
        section(
          'alertSettings.reminders',
          trk('Payment reminders to customers'),
          trk('Whether customers are reminded at all.'),
        ),
        field(
          'alertSettings.remindOn',
          trk('Remind customers who owe money'),
          trk('Reminders to customers, on or off.'),
          '',
          'alertSettings.reminders',
        ),
        field(
          'alertSettings.agreed',
          trk('Only customers who agreed'),
          trk('Nobody gets a reminder who did not say yes.'),
          'agreed consent',
          'alertSettings.reminders',
        ),
        section(
          'alertSettings.quiet',
          trk('Quiet hours'),
          trk('Hours in which no reminder goes to a customer.'),
          'quiet night raat रात રાત',
        ),
        field(
          'alertSettings.from',
          trk('Quiet hours start'),
          trk('From when nothing goes out, such as 21:00.'),
          'from begin',
          'alertSettings.quiet',
        ),
        field(
          'alertSettings.until',
          trk('Quiet hours end'),
          trk('Until when nothing goes out, such as 09:00.'),
          'until',
          'alertSettings.quiet',
        ),
        button('alertSettings.save', trk('Save'), trk('Keeps who hears what.')),
      ],
    },
    {
      id: 'customerSummary',
      route: { name: 'customerSummary' },
      title: trk('Customer summary'),
      about: trk('Who owes you, and how fast they pay'),
      words: 'summary^4 customer^3 fast slow late regular',
      related: ['customers', 'collection'],
    },
    {
      id: 'activity',
      route: { name: 'activity' },
      title: trk('Billing activity'),
      about: trk('Who did what, and when'),
      words: 'activity^5 history who kisne staff kaam गतिविधि किसने પ્રવૃત્તિ કોણે',
      related: ['securityCentre', 'invoices'],
    },
    {
      id: 'paymentGateway',
      route: { name: 'paymentGateway' },
      title: trk('Connect payments'),
      about: trk('Razorpay or Cashfree — your own account'),
      words: 'gateway^5 razorpay^5 cashfree^5 online^4 card link connect गेटवे ગેટવે',
      related: ['integrations', 'printSettings'],
    },
  ],
  topics: [],
}
