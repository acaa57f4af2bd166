import type { Days } from '../../books/voucher'
import { vouchersOfTypes } from '../../books/books'
import { salesmanOf, salesOf } from '../../reports/trade/billFacts'
import { posStaff } from '../../team/posStaff'
import type { Asked } from '../Asked'
import { soundsIn } from '../names/NameBook'
import { mentionsIn } from '../read/mentions'
import { soundOf } from '../words/sound'
import { meaningsOf } from '../words/vocabulary'

interface Colleague {
  name: string
  /** None for who only has a PIN at the till. */
  userId: string | null
}

const colleagues = ({ shop }: Pick<Asked, 'shop'>): Colleague[] => [
  ...shop.rows<Colleague>(
    `SELECT name, users.id AS userId FROM members JOIN users ON users.id = user_id
     WHERE business_id = :business`,
  ),
  ...posStaff(shop)
    .list()
    .map(({ name }) => ({ name, userId: null })),
]

/** "ભરતે" is Bharat, who did it. */
const DID_IT = /(?<=[\u0a80-\u0aff])ે$/u

/** "Raju ne kitna becha": the one of the team who is called so, where no customer or supplier is. */
export function colleagueIn(asked: Asked): Colleague | null {
  const { said, names } = asked
  const sounds = new Set(
    said.words.flatMap(({ text, sound, isName }) =>
      isName ? [] : [sound, soundOf(text.replace(DID_IT, ''))],
    ),
  )
  // A word that means something else is no name: "diya" has given.
  const isSaid = (sound: string) => sounds.has(sound) && meaningsOf(sound).size === 0
  const called = colleagues(asked).filter(({ name }) => soundsIn(name).slice(0, 1).some(isSaid))
  const whole = called.filter(({ name }) => soundsIn(name).every((sound) => sounds.has(sound)))
  const found = whole.length > 0 ? whole : called
  const isOne = new Set(found.map(({ name }) => name)).size === 1
  const one = found.find(({ userId }) => userId) ?? found[0]
  return one && isOne && mentionsIn(said, names, 'party').length === 0 ? one : null
}

/** By the name of whoever sold it. */
export function soldByEach({ shop }: Pick<Asked, 'shop'>, days: Days): Map<string, number> {
  const sold = new Map<string, number>()
  for (const { bill, paise } of salesOf(shop, days)) {
    const name = salesmanOf(shop, bill.id) || '—'
    sold.set(name, (sold.get(name) ?? 0) + paise)
  }
  return sold
}

/** The payments that a member of the team wrote down, by how they came: he hands in the cash alone. */
export function collectedBy(
  { shop }: Pick<Asked, 'shop'>,
  days: Days,
  userId: string,
): Map<string, number> {
  const own = new Set(
    shop
      .rows<{ id: string }>(
        `SELECT id FROM records
         WHERE business_id = :business AND kind = 'payment' AND made_by = :userId`,
        { userId },
      )
      .map(({ id }) => id),
  )
  const taken = new Map<string, number>()
  for (const { id, postings } of vouchersOfTypes(shop, days, ['payment'])) {
    for (const { account, mode = 'OTHER', paise } of own.has(id) ? postings : []) {
      if (account === 'money') taken.set(mode, (taken.get(mode) ?? 0) + paise)
    }
  }
  return taken
}
