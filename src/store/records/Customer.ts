import { recordWith } from '../fields/Field'
import { PARTY_FIELDS } from '../fields/party'

export class Customer extends recordWith<'customers', typeof PARTY_FIELDS>(PARTY_FIELDS) {
  /** Two characters that stand for the party where there is no picture. */
  get initials(): string {
    const [first = '', second] = this.name
      .trim()
      .split(/\s+/)
      .map((word) => Array.from(word))
    return `${first[0] ?? ''}${second?.[0] ?? first[1] ?? ''}`.toUpperCase()
  }
}
