/*
 * Describes the AMC screen to the assistant by its route, its title and search words in English,
 * Hindi and Gujarati, with no topics.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const maintenanceGuide: AreaGuide = {
  screens: [
    {
      id: 'amc',
      route: { name: 'amc' },
      title: trk('AMC contracts'),
      about: trk('Yearly contracts, visits, parts and renewals'),
      words:
        'amc^5 maintenance contract^5 service visit technician renewal मेंटेनेंस^5 सर्विस विज़िट મેન્ટેનન્સ^5 સર્વિસ વિઝિટ',
    },
  ],
  topics: [],
}
