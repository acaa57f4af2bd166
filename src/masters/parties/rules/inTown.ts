import { nameText, searchWords } from '#/billing/searchText'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { soughtName } from './partyName'

interface Party {
  name: string
  aliases?: string | null
  billingAddress?: unknown
  /** Where it is told by itself. */
  town?: string | null
  /** Of a record of the phone: its row, which is another one after each change. */
  raw?: object
}

/** By which those who share a name are told apart; null where it is not known. */
export function townOf({ billingAddress }: Pick<Party, 'billingAddress'>): string | null {
  const city = isValueObject(billingAddress) ? billingAddress['city'] : null
  return typeof city === 'string' ? city.trim() || null : null
}

/** At each key of a new name, a phone would read the addresses of thousands anew. */
const known = new WeakMap<object, string | null>()

function knownTownOf(party: Party): string | null {
  if (party.town !== undefined) return party.town
  const key = party.raw ?? party
  let town = known.get(key)
  if (town === undefined) known.set(key, (town = townOf(party)))
  return town
}

/**
 * Those whose name and town have each word that was typed, as in "Ramesh Dhari". Ask it only where nobody was found by
 * name: in Rajkot, "raj" would list everybody.
 */
export function foundInTowns<One extends Party>(parties: readonly One[], typed: string): One[] {
  const words = searchWords(typed)
  return parties.filter((party) => {
    const names = [nameText(soughtName(party)), nameText(party.aliases ?? '')]
    const others = words.filter((word) => !names.some((name) => name.includes(word)))
    const town = others.length > 0 ? nameText(knownTownOf(party) ?? '') : ''
    return others.every((word) => town.includes(word))
  })
}
