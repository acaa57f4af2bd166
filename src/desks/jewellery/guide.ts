/*
 * Describes the rate board and the diamond desk to the assistant: for each screen its route,
 * title, a short account and related screens. The words of a screen are one string parted by
 * spaces, in Latin, Devanagari and Gujarati letters, so a term added in one script does not cover
 * the others.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const jewelleryGuide: AreaGuide = {
  screens: [
    {
      id: 'metalRates',
      route: { name: 'metalRates' },
      title: trk('Rate board'),
      about: trk(
        "Today's gold and silver rates, tags, karigars, hallmarking, repairs, savings schemes and girvi.",
      ),
      words:
        'gold^5 silver^5 rate^5 metal^5 jewellery karigar girvi pledge hallmark huid tag tray repair scheme bhav sona chandi सोना^5 चाँदी^5 भाव^5 कारीगर गिरवी हॉलमार्क मरम्मत સોનું^5 ચાંદી^5 ભાવ^5 કારીગર ગીરવે હોલમાર્ક રિપેર',
      related: ['inventory', 'newInvoice'],
    },
    {
      id: 'diamonds',
      route: { name: 'diamonds' },
      title: trk('Diamond parcels'),
      about: trk('Parcels by carat, job work and broker commission'),
      words:
        'diamond^5 diamonds^5 carat^5 parcel broker dalal polish heera हीरा^5 कैरेट दलाल હીરા^5 કેરેટ દલાલ',
      related: ['invoices', 'customers'],
    },
  ],
  topics: [],
}
