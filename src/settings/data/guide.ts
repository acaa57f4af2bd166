/*
 * Describes the screens of this area for the assistant: a title, a line about each, the words that
 * lead to it and the screens that are near to it. The `id` of an entry is also its route name, and
 * these names are the keys of `dataRoutes`, so a screen that is renamed has to change in both
 * places, and in the `related` lists that name it. Titles and descriptions go through `trk`, while
 * `words` is a plain string.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { section } from '#/trade/rules/guide/guideScreen'
import { trk } from '#/i18n/tr'

/**
 * Since `words` is not translated, one string holds English, Hindi and Gujarati spellings side by
 * side, with some Hindi in Latin letters, such as "galti wapas". `related` may name a screen that
 * has no entry here, as `items` and `security` do, and it need not go both ways: `deleteBusiness`
 * points to `backup`, which does not point back. The two delete screens share the word "delete"
 * and are told apart by "business" and "account".
 */
export const dataGuide: AreaGuide = {
  screens: [
    {
      id: 'backup',
      route: { name: 'backup' },
      title: trk('Backup & restore'),
      about: trk('Your shop, and a copy you keep'),
      words: 'backup^5 back up^4 restore^5 copy^4 download^4 safe drive बैकअप^5 રીસ્ટોર બેકઅપ^5',
      related: ['recycleBin', 'dataTools'],
      anchors: [
        section(
          'backup.schedule',
          trk('Scheduled backup'),
          trk('A copy of your shop on the day that you choose.'),
          'schedule^5 scheduled^5 automatic^4 auto daily weekly',
        ),
      ],
    },
    {
      id: 'importShop',
      route: { name: 'importShop' },
      title: trk('Bring in my old shop'),
      about: trk('Your items and customers, from a file'),
      words: 'import^5 excel^5 csv^5 file^4 upload^5 tally^4 old^3 software transfer एक्सेल^5 એક્સેલ^5',
      related: ['dataTools', 'items'],
    },
    {
      id: 'dataTools',
      route: { name: 'dataTools' },
      title: trk('Data tools'),
      about: trk('Import, export and check your data.'),
      words: 'data^4 export^5 excel^5 check^4 tool^4 डेटा^4 ડેટા^4',
      related: ['importShop', 'backup'],
    },
    {
      id: 'recycleBin',
      route: { name: 'recycleBin' },
      title: trk('Recycle bin'),
      about: trk('What was deleted, to bring back.'),
      words:
        'recycle^5 bin^5 deleted^5 undo^4 recover^5 restore^3 galti wapas रीसायकल गलती રિસાયકલ ભૂલ',
      related: ['backup'],
    },
    {
      id: 'myAccount',
      route: { name: 'myAccount' },
      title: trk('My Account'),
      about: trk('Your privacy and your account.'),
      words:
        'my account^5 mine download switch^5 other^4 shops^4 shop dusri दूसरी^4 दुकान બીજી^4 દુકાન',
      related: ['privacy', 'security'],
    },
    {
      id: 'privacy',
      route: { name: 'privacy' },
      title: trk('Privacy'),
      about: trk('What is known of you, and what you agreed to.'),
      words: 'privacy^5 consent^5 data^5 my ai^4 agree प्राइवेसी^5 सहमति^5 પ્રાઇવસી^5 સંમતિ^5',
      related: ['myAccount'],
    },
    {
      id: 'oldBusiness',
      route: { name: 'oldBusiness' },
      title: trk('Bring back my old business'),
      about: trk('A business that you deleted, for as long as it is kept.'),
      words: 'old^4 deleted^4 archived^5 bring^4 back^4 purana पुराना જૂનો',
      related: ['myAccount'],
    },
    {
      id: 'deleteBusiness',
      route: { name: 'deleteBusiness' },
      title: trk('Delete my business'),
      about: trk('Closes this shop for good.'),
      words: 'delete^3 business^4',
      related: ['backup', 'deleteAccount'],
    },
    {
      id: 'deleteAccount',
      route: { name: 'deleteAccount' },
      title: trk('Delete my account'),
      about: trk('Ends your login and removes your data.'),
      words: 'delete^3 account^5',
      related: ['privacy', 'deleteBusiness'],
    },
  ],
  topics: [],
}
