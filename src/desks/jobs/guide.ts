/*
 * Describes the job orders and services screens to the assistant as plain data: where each one is,
 * what it is for, which words people use for it and which screens are related. Titles and
 * descriptions are marked for translation, while the words already mix English, Hindi and
 * Gujarati.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const jobsGuide: AreaGuide = {
  screens: [
    {
      id: 'jobOrders',
      route: { name: 'jobOrders' },
      title: trk('Job orders'),
      about: trk('Work that customers leave with you: take it in, follow it and make its bill.'),
      words:
        'job^5 repair^5 ticket card workshop tailoring stitch event booking print जॉब^5 रिपेयर^5 मरम्मत सिलाई पर्ची જોબ^5 રિપેર^5 સિલાઈ સ્લિપ',
      related: ['garage', 'serviceItems'],
    },
    {
      id: 'serviceItems',
      route: { name: 'serviceItems' },
      title: trk('Services (SAC)'),
      about: trk('What you do for customers, with its price and its SAC code.'),
      words:
        'service^5 services^5 sac^5 labour^4 majduri mazdoori सेवा^5 सर्विस^5 मज़दूरी સેવા^5 સર્વિસ^5 મજૂરી',
      related: ['newInvoice', 'items'],
    },
  ],
  topics: [],
}
