import { type Translate } from '#/books/reports/rules/reportTable'
import { trk } from '#/i18n/tr'

interface CounterService {
  /** To be translated. */
  name: string
  sac: string
  /** Recognises the same service under a name of the shop's own. */
  has: RegExp
}

/** What a stationer sells at the counter beside goods. */
export const COUNTER_SERVICES: readonly CounterService[] = [
  {
    name: trk('Photocopy (per page)'),
    sac: '9983',
    has: /photocop|xerox|zerox|फ़?ोटोकॉपी|ज़ेरॉक्स|ફોટોકોપી|ઝેરોક્સ/i,
  },
  {
    name: trk('Print-out (per page)'),
    sac: '9983',
    has: /print.?out|printing|प्रिंट|પ્રિન્ટ/i,
  },
  { name: trk('Lamination'), sac: '9983', has: /lamina|लैमिने|લેમિને/i },
  { name: trk('Spiral binding'), sac: '9983', has: /bind|बाइंड|બાઇન્ડ/i },
]

/** Those that the shop has not got yet, under whatever name. */
export const counterOffers = (
  items: readonly { name: string }[] | null | undefined,
): readonly CounterService[] =>
  COUNTER_SERVICES.filter(({ has }) => !(items ?? []).some(({ name }) => has.test(name)))

/** The code of a suggestion, by its name in the user's language. */
export const counterSacFor = (name: string, translate: Translate): string =>
  COUNTER_SERVICES.find((service) => translate(service.name) === name)?.sac ?? ''
