import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const mandiGuide: AreaGuide = {
  screens: [
    {
      id: 'warehouse',
      route: { name: 'warehouse' },
      title: trk('Storage lots'),
      about: trk('Lots of your depositors, bags in and out, rent and loans'),
      words:
        'cold store^5 warehouse^5 storage bags rent depositor chamber कोल्ड स्टोरेज^5 बोरी किराया કોલ્ડ સ્ટોરેજ^5 બોરી ભાડું',
    },
    {
      id: 'dairy',
      route: { name: 'dairy' },
      title: trk('Milk collection'),
      about: trk('Milk from your farmers, with fat and SNF, paid every ten days'),
      words: 'dairy^5 milk^5 fat snf farmer collection दूध^5 डेयरी^5 फैट દૂધ^5 ડેરી^5 ફેટ',
    },
  ],
  topics: [],
}
