/*
 * Tells the assistant about the recharge screen: its route, its title and the words that lead to
 * it in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const rechargeGuide: AreaGuide = {
  screens: [
    {
      id: 'recharge',
      route: { name: 'recharge' },
      title: trk('Recharge and CSC'),
      about: trk('Jobs, the wallet, the day cash-out and the bills'),
      words:
        'recharge^5 csc^5 dth mobile wallet cyber electricity bill रिचार्ज^5 वॉलेट मोबाइल रीचार्ज રિચાર્જ^5 વૉલેટ મોબાઇલ',
    },
  ],
  topics: [],
}
