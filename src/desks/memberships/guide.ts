/*
 * Describes the memberships desk to the assistant as plain data: one screen with the words it is
 * found by, and one topic on freezing a gym member.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * The topic's "to" repeats the id of the screen, so the two must change together. The texts under
 * "say" give the same advice in English, Hindi in Latin letters, Hindi and Gujarati, in that
 * order; a change to one belongs in all four.
 */
export const membershipsGuide: AreaGuide = {
  screens: [
    {
      id: 'memberships',
      route: { name: 'memberships' },
      title: trk('Memberships'),
      about: trk(
        'Members, students and subscribers: their plans, renewals, fees, attendance and cards.',
      ),
      words:
        'member^5 membership^5 gym^5 student^5 fees^4 tuition coaching renew renewal freeze attendance cable subscriber package मेंबर^5 मेंबरशिप^5 जिम विद्यार्थी फ़ीस हाज़िरी केबल મેમ્બર^5 મેમ્બરશિપ^5 જિમ વિદ્યાર્થી ફી હાજરી કેબલ',
      related: ['serviceItems'],
    },
  ],
  topics: [
    {
      all: ['freeze|pause|रोक|फ़्रीज़|થોભાવ|ફ્રીઝ', 'member|gym|मेंबर|जिम|મેમ્બર|જિમ'],
      trades: ['services'],
      sections: ['gym'],
      to: ['memberships'],
      need: true,
      say: [
        'Open the member and press [[Freeze]]. Choose the day on which it starts again: a pack gets the frozen days back.',
        'Member kholein aur [[Freeze]] dabayein. Jis din phir shuru ho wo chunein: pack ko freeze ke din wapas milte hain.',
        'मेंबर खोलें और [[Freeze]] दबाएँ। जिस दिन फिर शुरू हो वह चुनें: पैक को फ़्रीज़ के दिन वापस मिलते हैं।',
        'મેમ્બર ખોલો અને [[Freeze]] દબાવો. જે દિવસે ફરી શરૂ થાય તે પસંદ કરો: પેકને ફ્રીઝના દિવસ પાછા મળે છે.',
      ],
    },
  ],
}
