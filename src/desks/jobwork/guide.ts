/*
 * Describes the two job-work screens to the assistant, with search words in English, Hindi and
 * Gujarati. Both lead to the same route, the second with an initial value that picks the ITC-04
 * part, and each names the other's id as related.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const jobworkGuide: AreaGuide = {
  screens: [
    {
      id: 'jobwork',
      route: { name: 'jobwork' },
      title: trk('Job work'),
      about: trk(
        'Goods that are with job workers, or here to be worked on, and when they are due back.',
      ),
      words:
        'job^3 work^3 jobwork^5 dyeing plating process challan worker जॉब^3 वर्क रंगाई प्लेटिंग चालान જોબ^3 વર્ક રંગકામ પ્લેટિંગ ચલણ',
      related: ['factory', 'itc04'],
    },
    {
      id: 'itc04',
      route: { name: 'jobwork', initial: 'itc04' },
      title: trk('ITC-04 data'),
      about: trk('The figures of the GST return on goods sent for job work.'),
      words: 'itc04^5 itc^3 04 job work return gst रिटर्न રિટર્ન',
      related: ['jobwork'],
    },
  ],
  topics: [],
}
