/*
 * Describes the account area's screens as plain data: where each one is, what it is called, what
 * it is for and the words people may look for it by. Nothing runs here beyond building the object
 * once, when the module loads. Texts are therefore wrapped in trk, not tr, which elsewhere is
 * called at the moment a text is shown.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * The words are separated by spaces, some with a caret and a number attached, and mix English,
 * Hindi and Gujarati, partly in Latin letters: khoj stands beside खोज and શોધ. One word may serve
 * two screens, as logout does for account and devices. Entries in related are screen ids, so
 * renaming an id means changing each list that names it.
 */
export const accountGuide: AreaGuide = {
  screens: [
    {
      id: 'account',
      route: { name: 'account' },
      title: trk('Manage'),
      about: trk('The menu of everything, with the language and the look of the app.'),
      words:
        'menu^5 manage^5 setting^5 settings^5 sett^5 more मेनू^5 सेटिंग^5 મેનુ^5 સેટિંગ^5 logout^4 signout^4',
      related: ['business', 'printSettings', 'taxSettings', 'alertSettings'],
      anchors: [
        section(
          'account.language',
          trk('Language'),
          trk('English, Hindi or Gujarati.'),
          'language^5 hindi^5 gujarati^5 english^5 हिंदी^5 गुजराती^5 હિન્દી^5 ગુજરાતી^5',
        ),
        section(
          'account.appearance',
          trk('Appearance'),
          trk('Light or dark.'),
          'dark^5 light^4 night^5 theme^5 appearance^5 mode डार्क^5 थीम^5 ડાર્ક^5 થીમ^5',
        ),
      ],
    },
    {
      id: 'search',
      route: { name: 'search' },
      title: trk('Search everything'),
      about: trk('Finds bills, people, items and screens.'),
      words: 'search^5 khoj खोज^5 શોધ^5',
      related: ['account'],
    },
    {
      id: 'help',
      route: { name: 'help' },
      title: trk('Help & Support'),
      about: trk('Answers to common questions, and people to ask.'),
      words:
        'help^5 support^5 care^4 complaint^5 contact^4 call^4 madad मदद^5 शिकायत^5 મદદ^5 ફરિયાદ^5',
      related: ['account'],
    },
    {
      id: 'notifications',
      route: { name: 'notifications' },
      title: trk('Alerts'),
      about: trk('What happened in the shop while you were away.'),
      words: 'alert^3 bell^5 news घंटी ઘંટડી',
      related: ['alertSettings'],
    },
    {
      id: 'devices',
      route: { name: 'devices' },
      title: trk('Devices & sync'),
      about: trk('Your phones, printers, scanner, drawer and scale.'),
      words:
        'printer^5 bluetooth^5 thermal^5 scanner^5 scale^5 drawer^5 logout^4 cash roll^4 kanta^5 tarazu^5 sync^5 device^5 connect^4 usb pair weighing प्रिंटर^5 ब्लूटूथ^5 तराजू^5 પ્રિન્ટર^5 બ્લૂટૂથ^5 વજનકાંટો^5 કાંટો^5 તોલ^5',
      related: ['printSettings', 'labels'],
    },
  ],
  topics: [],
}
