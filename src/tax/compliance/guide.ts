/*
 * Describes the two GST screens to the assistant: where they lead, what they are about, the words
 * that point to them and the areas they relate to.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

/**
 * Titles and descriptions pass through trk, while the words stay plain strings that already mix
 * English, Hindi and Gujarati.
 */
export const complianceGuide: AreaGuide = {
  screens: [
    {
      id: 'gstCompliance',
      route: { name: 'gstCompliance' },
      title: trk('GST due dates & filing'),
      about: trk('What is due by which day, late fees and supplier bills.'),
      words:
        'gst^3 due^4 date^4 late^5 fee^4 penalty^5 ims^5 deadline calendar last तारीख^4 जुर्माना તારીખ^4 દંડ',
      related: ['gst'],
    },
    {
      id: 'gstRateChanges',
      route: { name: 'gstRateChanges' },
      title: trk('GST rate changes'),
      about: trk('When the government changes a rate: which of your items get the new one.'),
      words: 'gst^3 rate^3 government^5 new^2 revised sarkar सरकार સરકાર',
      related: ['taxSettings', 'items'],
    },
  ],
  topics: [],
}
