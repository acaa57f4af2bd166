/*
 * Checks how the guide reads an expense that is spoken with the word "site" in it: which project
 * it is charged to, what it was for and who was paid. One contractor is set up with projects whose
 * names overlap, and each message is reduced to those three values for comparison. The messages
 * prepare cards without confirming them, so they can share one shop.
 */
import { expect, test } from 'vitest'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { keepConsent } from '../../core/consents'
import { testShop } from '../../demo/testShop'

async function contractor() {
  const { shop, make, send, owner } = testShop('contractor', '2026-12-22T06:00:00Z')
  keepConsent(shop, owner.id, 'AI_PROCESSING', true)
  // The cards carry the id of a project. This turns it back into the name, so that expectations
  // and failures can be read.
  const names = new Map<string, string>()
  const site = async (name: string, client: string) => {
    const { id: contactId } = await make('/contacts', { displayName: client, stateCode: '24' })
    const project = { name, contactId, startOn: '2026-12-01', contractValuePaise: 9_00_000_00 }
    const { id } = await make('/contract-projects', project)
    names.set(id, name)
    return id
  }
  await site('Hostel Anand', 'Anand Hostel Society')
  await site('Hostel Vasad', 'Vasad Gram Panchayat')
  await site('School Vasad', 'Vasad Gram Panchayat')
  // "Cement" is both in this name and a thing to buy. "cement 5000 school site" must still go to
  // the school, with cement as what was bought.
  await site('Cement godown', 'Ila Patel')
  const done = await site('School Bakrol', 'Ila Patel')
  // Two projects are called School, and this one is finished. That leaves School Vasad as the one
  // that "school site" can mean, while both hostels stay open and so stay in doubt.
  await send(`POST /contract-projects/${done}/status`, { status: 'COMPLETED' })
  const ask = async (message: string) => {
    const { data } = await owner.send<GuideReply>('POST /agent/guide/ask', { message })
    // When the guide is not sure it offers choices in place of a card. The first of them that
    // holds a reply is then what is judged.
    const reply = data.prepared ? data : data.choices?.find(({ reply: one }) => one)?.reply
    const prepared = reply?.prepared
    // Anything but an expense gives back the guide's words, which equal no expected card and show
    // in the failure what it said.
    if (prepared?.action !== 'expense') return data.say
    const { what, party, spokenParty, siteId } = prepared.expense
    // An id that is missing or unknown becomes null. The party is the contact if one was matched,
    // otherwise the name as spoken, so null means that nobody was taken for the one who was paid.
    return [names.get(siteId ?? '') ?? null, what, party?.name ?? spokenParty ?? null]
  }
  return { ask }
}

test('the site that is named beside "site" is charged, and neither paid nor what it was for', async () => {
  const { ask } = await contractor()
  // The first entry is the message and the other three are the card: site, purpose, party. "School
  // fees" lacks the word "site" and stays a purpose, and "site labour" names no project.
  for (const [message, ...card] of [
    ['Petrol 640 anand hostel site cash', 'Hostel Anand', 'Diesel / petrol', null],
    ['Diesel 2000 school site cash', 'School Vasad', 'Diesel / petrol', null],
    ['school ki site pe 500 chai', 'School Vasad', 'Tea & snacks', null],
    ['ડીઝલ 2000 સ્કૂલ સાઇટ', 'School Vasad', 'Diesel / petrol', null],
    ['cement 5000 school site', 'School Vasad', 'cement', null],
    // Either hostel may be meant.
    ['hostel site pe 500 chai', null, 'Tea & snacks', null],
    ['hotel site 500 chai', null, 'Tea & snacks', null],
    ['site labour 3000 cash', null, 'Loading / labour', null],
    ['school fees 5000 cash', null, 'school fees', null],
  ] as const)
    expect(await ask(message), message).toEqual(card)
})
