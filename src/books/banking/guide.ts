/*
 * Describes the Cash & Bank screen to the assistant: where it is, what it is about, and words for
 * it in English, Hindi and Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const bankingGuide: AreaGuide = {
  screens: [
    {
      id: 'banking',
      route: { name: 'banking' },
      title: trk('Cash & Bank'),
      about: trk('Your cash and bank accounts, and money moved between them.'),
      words:
        'cash^5 hand^3 bank^5 galla^5 statement^4 reconcile^5 deposit^4 withdraw^4 cheque^5 nakad गल्ला^5 नकद^5 बैंक^5 चेक^5 ગલ્લો^5 રોકડ^5 બેંક^5 ચેક^5',
      related: ['accounting', 'loans'],
    },
  ],
  topics: [],
}
