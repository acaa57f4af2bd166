/*
 * Prepares what is sent to customers: reminders to those who owe, and a bill or balance to share
 * with one party; a third work proposes `login_phone`, which reads nothing from the question. Each
 * one settles first who is meant, then what this user may see of him, and ends in a proposal.
 * Doubt about a name is put into words by `openParty`, whose question goes before any other text.
 */
import { owedInAll, owedInAllBy } from '../../figures/owedInAll'
import { languageOfParty } from '../../messages/spokenTo'
import { contacts, seesParty } from '../../parties/parties'
import { answer, partyRef, propose, say, type Work } from '../Asked'
import { findDocuments, numberIn } from '../read/documents'
import { isParty, mentionsIn } from '../read/mentions'
import { partyOf, theParty } from '../read/party'
import { openParty } from '../read/byName'

export const remind: Work = {
  action: 'remind',
  boxes: ['payments.read'],
  prepare: (asked) => {
    const { said, names, shop } = asked
    const who = partyOf(said, names, 'customer')
    const party = theParty(who)
    const open = openParty(asked, who)
    // A name that fits two parties adds nobody here, since it can't be told which one is meant.
    const several = mentionsIn(said, names)
      .filter(isParty)
      .flatMap(({ found }) => (found.length === 1 ? found[0]!.id : []))
    // With two or more clear names the list is cut down to them; with fewer it lets everybody
    // through, as `only` does the narrowing then.
    const isMeant = (id: string) => several.length < 2 || several.includes(id)
    const only = several.length > 1 ? undefined : party?.id
    // What somebody who is known by name alone owes is hidden, and not nothing.
    const sees = seesParty(shop)
    // "Sabko" is everybody; a name that fits nobody is not.
    const owing = (open ? [] : owedInAll(shop, only)).filter(
      ({ owedPaise, contactId }) => owedPaise > 0 && isMeant(contactId) && sees(contactId),
    )
    const parties = owing.map(({ contactId, owedPaise, bills }) => {
      const contact = contacts(shop).find(contactId)
      return {
        contactId,
        name: contact?.displayName ?? '',
        phone: contact?.phone ?? null,
        lang: languageOfParty(shop, contactId),
        balancePaise: owedPaise,
        bills: bills.length,
      }
    })
    if (parties.length === 0) {
      // Somebody whose dues are hidden must not be reported as owing nothing, so that case has an
      // answer of its own.
      const key = !party ? 'nobodyOwes' : sees(party.id) ? 'owesNothing' : 'notAllowed'
      return answer(asked, open ?? say(asked, key, party?.party.displayName ?? ''))
    }
    const totalPaise = parties.reduce((sum, { balancePaise }) => sum + balancePaise, 0)
    return propose(asked, say(asked, 'remind'), { action: 'remind', parties, totalPaise })
  },
}

export const share: Work = {
  action: 'share',
  boxes: ['billing.share', 'payments.read'],
  prepare: (asked) => {
    const { said, names, shop, can } = asked
    const who = partyOf(said, names, 'customer')
    const party = theParty(who)
    const isBill = said.has('bill') && can('billing.read')
    const number = numberIn(said)
    // The invoice at hand counts only while neither a party nor a number was said; else "Sunita's
    // bill" would bring up the wrong one.
    const id = !party && !number ? asked.invoiceId : null
    // Where this fails the balance goes out as null, which is unknown, and not as zero.
    const isTold = party && can('payments.read') && seesParty(shop)(party.id)
    // Without any of the three the search would have nothing to narrow it, and the first issued
    // bill would be taken.
    const isSought = isBill && Boolean(party ?? number ?? id)
    const bill = isSought
      ? findDocuments(shop, 'invoice', { id, number, contactId: party?.id }).find(
          ({ status }) => status === 'ISSUED',
        )
      : undefined
    const missing = !isBill ? 'remind' : party ? 'nothingThere' : 'sayNumber'
    const told = openParty(asked, who) ?? say(asked, bill ? 'shareBill' : missing)
    return propose(asked, told, {
      action: 'share',
      party: party && {
        ...partyRef(party)!,
        phone: party.party.phone ?? null,
        lang: languageOfParty(shop, party.id),
      },
      spokenParty: who.spoken,
      balancePaise: isTold ? owedInAllBy(shop, party.id) : null,
      what: bill ? 'bill' : 'balance',
      ...(bill && { invoice: { id: bill.id } }),
    })
  },
}

export const loginPhone: Work = {
  action: 'login_phone',
  boxes: [],
  roles: ['owner', 'admin', 'accountant', 'sales', 'staff', 'viewer', 'captain', 'ca'],
  prepare: (asked) => propose(asked, say(asked, 'loginPhone'), { action: 'login_phone' }),
}
