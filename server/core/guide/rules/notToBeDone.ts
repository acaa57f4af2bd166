import { answer, say } from '../Asked'
import { WORKS } from '../prepare/works'
import { docTypeIn, numberIn } from '../read/documents'
import type { Rule } from './Rule'

/** What somebody forbids, and a bill that nobody asked to cancel. */
export const NOT_TO_BE_DONE: readonly Rule[] = [
  {
    does: 'What is not to be done is done by no card.',
    says: ['Gita ko 2 kilo chawal ka bill mat banao', "Don't make a bill for Gita, 2 kg chawal"],
    asks: (asked, key) =>
      WORKS.has(key) && FORBIDS.test(asked.said.text) ? answer(asked, say(asked, 'sayMore')) : null,
  },
  {
    does: 'A number of which nobody says that it is a bill’s may be that of a job, a table or a lorry receipt.',
    says: ['job 3 cancel karo', 'lr 2 radd karo'],
    when: (said) =>
      /^\d/.test(numberIn(said) ?? '') && docTypeIn(said) === 'invoice' && !said.has('bill'),
    never: ['cancel_doc'],
  },
]

/** "Cancel mat karo", "don't make a bill", "bill ન મોકલતા"; "2 dosa, chutney mat dena" still asks for dosas. */
const FORBIDS =
  /^(?!.*\d.*(?:,| aur | and | ane ).*(?:mat|मत|dont|don['’]?t)\s)(?:.*(?<!\p{L}))?(?:(?:mat|मत|dont|don['’]?t|do not|never)\s+\p{L}|(?:na|ન|ના)\s+\p{L}+(?:ta|તા|તો)\s*(?:$|[,.;!?।\n]))/iu
