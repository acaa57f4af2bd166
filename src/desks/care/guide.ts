/*
 * Tells the assistant which care screens exist and which words lead to them. Dental, physio and
 * vet each have an entry with a route of the same name, and their search words mix English, Hindi
 * and Gujarati, so a new word belongs in all three.
 */
import type { AreaGuide } from '#/assistant/rules/areaGuide'
import { trk } from '#/i18n/tr'

export const careGuide: AreaGuide = {
  screens: [
    {
      id: 'dental',
      route: { name: 'dental' },
      title: trk('Dental plans'),
      about: trk('Treatment plans, visits due and procedures'),
      words: 'dental^5 dentist^5 tooth teeth treatment दाँत^5 डेंटल દાંત^5 ડેન્ટલ',
    },
    {
      id: 'physio',
      route: { name: 'physio' },
      title: trk('Therapy plans'),
      about: trk('Therapy plans, sessions due and procedures'),
      words: 'physio^5 therapy^5 session exercise फिज़ियो^5 थेरेपी ફિઝિયો^5 થેરાપી',
    },
    {
      id: 'vet',
      route: { name: 'vet' },
      title: trk('Animal plans'),
      about: trk('Animals, treatment plans, visits due and procedures'),
      words: 'vet^5 animal^5 dog cow vaccine जानवर^5 पशु टीका પ્રાણી^5 પશુ રસી',
    },
  ],
  topics: [],
}
