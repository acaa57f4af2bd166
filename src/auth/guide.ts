/*
 * Lists the security, password and add-business screens for the assistant's guide, each with its
 * route, its texts, search words in several languages and scripts, and the ids of related screens.
 * Those ids may name screens outside this list, as addBusiness does with account and business.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const authGuide: AreaGuide = {
  screens: [
    {
      id: 'security',
      route: { name: 'security' },
      title: trk('Login & security'),
      about: trk('Password, app-lock PIN, two-step login, devices and shop rules'),
      words: 'login^5 security^5 pin^4 lock two factor step लॉगिन^5 सुरक्षा^5 લૉગિન^5 સુરક્ષા^5',
      related: ['password', 'appLock'],
    },
    {
      id: 'password',
      route: { name: 'password' },
      title: trk('Change password'),
      about: trk('For signing in to Orvanta'),
      words: 'password^5 forgot^4 my bhul पासवर्ड^5 भूल પાસવર્ડ^5 ભૂલી',
      related: ['security'],
    },
    {
      id: 'addBusiness',
      route: { name: 'addBusiness' },
      title: trk('Add another business'),
      about: trk('One more shop under the same login.'),
      words: 'another^5 second^5 branch^5 dusri doosri more shop दूसरी^5 ब्रांच^5 બીજી^5 બ્રાન્ચ^5',
      related: ['account', 'business'],
    },
  ],
  topics: [],
}
