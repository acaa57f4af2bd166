/*
 * Holds the English texts, guides and help addresses for the part of the app that helps a shop
 * collect Google reviews and be reached on WhatsApp. It is plain data with no logic. Each visible
 * text passes through trk where it is defined, while ids and addresses stay bare because they are
 * not wording. The guides take their links from the address constants, so those have to be
 * declared first. Several texts speak about their place on the screen or about each other, so a
 * change in one may need a change elsewhere.
 */
import { trk } from '#/i18n/tr'

/**
 * Single phrases, looked up by key; "as const" makes the keys readonly for the code that uses
 * them. reviewRule says the same as the note of the "reviews" guide below, so the two should
 * change together.
 */
export const GROW_WORDS = {
  reviewTitle: trk('Get more Google reviews'),
  reviewLine: trk(
    'Happy customers scan a code and review you on Google. Reviews help new customers trust your shop.',
  ),
  reviewLinkLabel: trk('Your Google review link'),
  reviewLinkHint: trk(
    'In Google Business Profile: Read reviews, then Get more reviews, then copy the link.',
  ),
  reviewPrint: trk('Print the review code on my bills'),
  reviewRule: trk('Do not offer a discount or a gift for a review - Google does not allow it.'),
  reviewStandee: trk('Loved your visit? Review us on Google'),
  waTitle: trk('Your shop on WhatsApp'),
  waLine: trk(
    'Customers tap a link or scan a code and chat with your shop - no number to save first.',
  ),
  waLinkLabel: trk('Your WhatsApp link'),
  waStandee: trk('Chat with us on WhatsApp'),
  scanCaption: trk('Scan with your phone camera'),
  standeeTitle: trk('Counter standee'),
  standeeLine: trk(
    'A page to print and stand at the counter. It is made on this device; nothing is uploaded.',
  ),
  guidesTitle: trk('Guides'),
  soonTitle: trk('Coming soon'),
  soonPill: trk('COMING SOON'),
} as const

/** Behind the shop's name when its offer picture is named. */
export const GROW_OFFER_FILE_TAG = 'offer'

/**
 * The help addresses stand outside the guides as named exports, so that a page that moves is
 * corrected in one place. GROW_GUIDES reads them while the module loads.
 */
export const GOOGLE_REVIEW_HELP_URL = 'https://support.google.com/business/answer/3474122'
export const WHATSAPP_CLICK_TO_CHAT_URL = 'https://faq.whatsapp.com/5913398998672934'
export const WHATSAPP_BUSINESS_APP_URL = 'https://business.whatsapp.com/products/business-app'

/**
 * The shape of one how-to guide. The id is a fixed name that does not depend on language, whereas
 * the title may be translated or reworded.
 */
interface GrowGuide {
  id: string
  title: string
  /**
   * The order matters: each step builds on the one before, such as copying the link before pasting
   * it.
   */
  steps: readonly string[]
  note: string
  /**
   * Only the label is a text to translate; the url is the same in every language.
   */
  links: readonly { label: string; url: string }[]
}

/**
 * The steps mention "the box above" and "the card above", so the guides have to be shown below the
 * cards that hold the review link and the WhatsApp link. Moving them elsewhere makes these
 * sentences wrong.
 */
export const GROW_GUIDES: readonly GrowGuide[] = [
  {
    id: 'reviews',
    title: trk('How to get more Google reviews'),
    steps: [
      trk(
        'Open your Google Business Profile on a computer or in the Google Maps app, and choose your shop.',
      ),
      trk('Press Read reviews, then Get more reviews.'),
      trk('Copy the link, paste it in the box above and save it.'),
      trk('Print the code on your bills, or put the standee where customers pay.'),
      trk('Ask happy customers to scan it before they leave.'),
    ],
    note: trk('Google does not allow a discount or a gift in return for a review.'),
    links: [{ label: trk('Google help: review links'), url: GOOGLE_REVIEW_HELP_URL }],
  },
  {
    id: 'whatsapp',
    title: trk('Using WhatsApp for your shop'),
    steps: [
      trk('Install the free WhatsApp Business app on the shop’s phone, with the shop’s number.'),
      trk('Fill in your business profile, a greeting, and a message for when you are away.'),
      trk('Add your best items to its catalogue, each with a picture and a price.'),
      trk(
        'Put the WhatsApp link or code from the card above on your bills, at the counter and on your online store.',
      ),
      trk(
        'Send bills and payment reminders from Orvanta: it opens WhatsApp with the message ready.',
      ),
    ],
    note: trk(
      'Messages from the free app are sent by hand. Sending by software needs the WhatsApp Business platform, and Meta charges for each message.',
    ),
    links: [
      { label: trk('WhatsApp: click to chat'), url: WHATSAPP_CLICK_TO_CHAT_URL },
      { label: trk('WhatsApp Business app'), url: WHATSAPP_BUSINESS_APP_URL },
    ],
  },
]

/**
 * Features that are announced but not offered yet, each with the outside approval it waits for in
 * "why". When one becomes available, its entry has to go, or the app would still call it coming
 * soon.
 */
export const GROW_COMING_SOON = [
  {
    id: 'wa_connect',
    title: trk('Connect WhatsApp in one tap'),
    why: trk(
      'Needs Meta to verify our company first, which can only happen after it is registered. Until then, Messages to customers opens your own WhatsApp.',
    ),
  },
  {
    id: 'meta_shop',
    title: trk('Facebook and Instagram shop'),
    why: trk('Needs Meta to approve shops for India, and we cannot promise when.'),
  },
  {
    id: 'gbp_post',
    title: trk('Post your offers to Google Business Profile'),
    why: trk(
      'Google gives posting access only to approved apps. We will ask once our website and company are set up.',
    ),
  },
] as const
