/*
 * Runs whole questions through ask and drain on a real GuideTalk, with only fetch, the shell's
 * opener and the local bill lookup replaced. The stubbed fetch records each question's body in
 * asked and then lets answer reply, so a test first sets answer, then asks, then checks both what
 * left the phone and what the conversation holds. Entries, draft and flags live in the talk, while
 * asked, opened, answer and the consent state are shared by the tests and set anew before each
 * one. Questions put while offline go through the stored queue and reach the same stub once drain
 * runs.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { GUIDE_SCREENS } from '#/assistant/areas'
import { EXAMPLE_ACTIONS, replyWith } from '#/assistant/rules/exampleReplies'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import { documents } from '#/platform/files'
import type { Route } from '#/shell/areas'
import { setAiConsentKnown } from '#/shell/consent/aiGate'
import { addHolding } from '#/ui/page/useAskedBack'
import { setGuideShell } from '../guideShell'
import { GuideTalk } from '../GuideTalk'
import { ask } from './ask'
import { drain } from './drain'
import { coachNext } from './go'
import { queuedQuestions } from './questionQueue'

// No bill is ever found here, so a reply that shares a bill would open no preview.
vi.mock('#/sell/bill/localFinders', () => ({ findLocalInvoice: async () => null }))

const CUSTOMERS: GuideScreen = {
  id: 'customers',
  route: { name: 'customers' },
  title: 'Customers',
  about: 'Who owes you money.',
}
const THERE: GuideReply = {
  ...replyWith(EXAMPLE_ACTIONS.login_phone, 'Here are your customers.'),
  kind: 'navigate',
  steps: [{ route: 'customers', anchor: null, say: 'Here' }],
  prepared: null,
}

type Body = Record<string, unknown> & { message: string }
const asked: Body[] = []
/**
 * Read at the moment of each request, so a test can change it between two questions.
 */
let answer: (body: Body) => Response
const opened = vi.fn<(route: Route) => void>()

/**
 * Builds a new Response for each call, since the body of a Response can be read only once.
 */
const told = (reply: GuideReply) => () => Response.json({ success: true, data: reply })
/**
 * The code sits under details because ask reads it from there to tell a missing consent from other
 * refusals.
 */
const refuse = (status: number, message: string, code?: string) =>
  Response.json({ success: false, message, ...(code && { details: { code } }) }, { status })

/**
 * The sheet starts open: act leads to a screen only while it is.
 */
function phone(online = true): GuideTalk {
  const talk = new GuideTalk()
  talk.learn({ online, screens: [CUSTOMERS], trade: 'kirana', sections: [] })
  talk.set({ isOpen: true })
  return talk
}

// Consent is kept outside the talk, so one test that switches it off would otherwise stop the
// questions of the next.
beforeEach(async () => {
  asked.length = 0
  opened.mockReset()
  answer = told(replyWith(EXAMPLE_ACTIONS.customer))
  setGuideShell(opened, { name: 'home' }, () => true)
  setAiConsentKnown(true)
  // The body is recorded before answer runs, so a request that is refused or throws still counts
  // in asked. Other addresses get a 404 and are not counted.
  vi.stubGlobal('fetch', async (url: string, init: { body: string }) => {
    if (!url.endsWith('/agent/guide/ask')) return refuse(404, 'Nothing here')
    asked.push(JSON.parse(init.body) as Body)
    return answer(asked.at(-1) as Body)
  })
})

it('takes the open card along to the next question, until it is saved or another answer comes', async () => {
  const talk = phone()
  await ask(talk, '  Add Ravi Kirana ')
  expect(talk.state.draft?.entryId).toBe(talk.state.entries[0]?.id)
  answer = told(replyWith(EXAMPLE_ACTIONS.sale))
  await ask(talk, 'customers')
  expect(asked.map(({ message, pending }) => [message, pending !== undefined])).toEqual([
    ['Add Ravi Kirana', false],
    // A screen is called so, but now it tells the card more.
    ['customers', true],
  ])
  // take sets the draft anew with each reply, so the customer card is let go here although the
  // sale leaves no draft of its own. The blank question after it is trimmed to nothing and returns
  // before an entry is made, which keeps the count at two.
  expect(talk.state.draft).toBeNull()
  await ask(talk, '   ')
  expect(talk.state.entries).toHaveLength(2)
})

it('asks an older server again, first without the card, then without all that is newer', async () => {
  const talk = phone()
  await ask(talk, 'Add Ravi')
  // Refuses as long as the body has can, so the second question needs three requests: whole,
  // without pending, then without can as well.
  answer = (body) => ('can' in body ? refuse(400, 'property can should not exist') : told(THERE)())
  await ask(talk, 'And his phone')
  expect(asked.slice(1).map((body) => ['pending' in body, 'can' in body])).toEqual([
    [true, true],
    [false, true],
    [false, false],
  ])
  expect(talk.state.entries[1]?.reply?.kind).toBe('navigate')
})

it('sends nothing before the person has agreed, and stops when that is taken back', async () => {
  const talk = phone()
  setAiConsentKnown(false)
  await ask(talk, 'Customers, who owes?')
  expect(asked).toEqual([])
  expect(talk.state.entries[0]).toMatchObject({ hits: [CUSTOMERS] })

  // The refusal with AI_CONSENT makes ask note the consent as off. The third question therefore
  // stops at the gate, and one request is all that is recorded.
  setAiConsentKnown(true)
  answer = () => refuse(403, 'This is not available', 'AI_CONSENT')
  await ask(talk, 'Who owes?')
  await ask(talk, 'Who owes me?')
  expect(asked).toHaveLength(1)
})

it('keeps questions while there is no internet, and asks each once when it is back', async () => {
  const talk = phone(false)
  const questions = ['Who owes me?', 'Sales today', 'Who OWES me?']
  for (const question of questions) await ask(talk, question)
  expect(asked).toEqual([])
  expect(talk.state.entries[0]).toMatchObject({ said: 'en' })
  // Three were asked but two are kept: the first and the last differ only in capitals and count as
  // the same question.
  expect(JSON.parse((await documents.readText('guide-queue.json')) ?? '')).toHaveLength(2)

  talk.learn({ ...talk.world, online: true })
  talk.set({ isOpen: false })
  // A throw from fetch stands for a lost connection: ask returns "open", and the question has to
  // stay in the queue.
  answer = ({ message }) => {
    if (message === 'Who OWES me?') throw new TypeError('the signal is gone again')
    return told(THERE)()
  }
  const letGo = addHolding({}, 'typed')
  // Two drains at once, as two triggers might start them, must not send the same question twice.
  await Promise.all([drain(talk), drain(talk)])
  expect((await queuedQuestions()).map(({ message }) => message)).toEqual(['Who OWES me?'])
  answer = told(THERE)
  await drain(talk)
  letGo()
  expect(await queuedQuestions()).toEqual([])
  expect(asked.filter(({ message }) => message === 'Sales today')).toHaveLength(1)
  // Somebody is filling in a form: what was found waits in the sheet.
  expect(opened).not.toHaveBeenCalled()
  expect(talk.state).toMatchObject({ isOpen: false, coach: null })
  // Asking again offline removed the entry with the earlier wording, so the repeated question now
  // stands after "Sales today".
  expect(talk.state.entries.map(({ q, reply }) => [q, reply?.kind])).toEqual([
    ['Sales today', 'navigate'],
    ['Who OWES me?', 'navigate'],
  ])
})

it('leads to the place on its screen, and asks there whether it helped', async () => {
  const talk = phone()
  answer = told(THERE)
  await ask(talk, 'Where are my customers?')
  expect(opened).toHaveBeenCalledWith({ name: 'customers' })
  expect(talk.state).toMatchObject({ isOpen: false, coach: { index: 0 } })
  // The way has a single step, so going on from index 0 ends it. Only then is the entry finished,
  // since act leaves a way with steps open.
  coachNext(talk)
  const id = talk.state.entries[0]?.id
  expect(talk.state).toMatchObject({ coach: null, toast: id, entries: [{ finished: true }] })
})

it('tells how something is done by itself, and asks how somebody stands', async () => {
  const talk = phone()
  talk.learn({ ...talk.world, screens: GUIDE_SCREENS })
  for (const [question, screen] of [
    ['Bill cancel kaise kare', 'invoices'],
    ['how to add customer', 'newParty'],
    ['स्टॉक कैसे देखें', 'inventory'],
    ['ગ્રાહક કેવી રીતે ઉમેરવો', 'newParty'],
    ['customer kaise hataye', 'customers'],
  ] as const) {
    await ask(talk, question)
    expect(talk.state.entries.at(-1)?.reply?.route, question).toBe(screen)
  }
  expect(asked).toEqual([])
  // "Kaise" followed by "hai" or "chal" asks about a state, which HOW_TO turns away, so these go
  // to the server.
  const others = ['Gita ka hisaab kaise hai', 'dhandha kaise chal raha hai', 'ग्राहक कैसे हैं']
  for (const question of others) await ask(talk, question)
  expect(asked.map(({ message }) => message)).toEqual(others)
})

it('leaves one card to save when a payment is put right, and two for two people', async () => {
  const talk = phone()
  const paid = EXAMPLE_ACTIONS.pay_supplier
  answer = told(replyWith(paid))
  await ask(talk, 'Paid Metro 1000')
  answer = told(replyWith({ ...paid, amountPaise: 1200_00 }))
  await ask(talk, 'make it 1200')
  // Same action and same party, so the second card takes the place of the first.
  expect(talk.state.entries.map(({ replaced }) => replaced ?? false)).toEqual([true, false])
  const other = { contactId: 'c-other', name: 'Ravi' }
  answer = told(replyWith({ ...paid, party: other }))
  await ask(talk, 'Paid Ravi 1000')
  // Another contactId means another payment, so the card for 1200 stays beside the one for Ravi.
  expect(talk.state.entries.map(({ replaced }) => replaced ?? false)).toEqual([true, false, false])
  // corrects decides before action and party are compared, so the card for Ravi is replaced.
  answer = told({ ...replyWith({ ...paid, party: null }), corrects: true })
  await ask(talk, 'no, somebody else')
  expect(talk.state.entries.map(({ replaced }) => replaced ?? false)).toEqual([
    true,
    false,
    true,
    false,
  ])
})

it('leaves each bill and each expense its own card, and each deed that was told without internet', async () => {
  // The flag is absent until an entry is replaced, so absent reads as false.
  const isReplaced = ({ state }: GuideTalk) => state.entries.map((entry) => entry.replaced ?? false)
  const { sale, expense, payment } = EXAMPLE_ACTIONS
  for (const prepared of [sale, expense]) {
    const talk = phone()
    for (const said of ['Gita ko 2 kilo chini', 'Ravi ko 3 Maggi']) {
      answer = told(replyWith({ ...prepared, said }))
      await ask(talk, said)
    }
    expect(isReplaced(talk)).toEqual([false, false])
  }
  const talk = phone(false)
  const paid = Array.from({ length: 15 }, (_, at) => `Ramesh ne ${at + 1}00 diye`)
  // The phone knows how an expense is written down, and tea is paid for twice a day.
  paid.push('internet bill 480', 'chai 20', 'chai 20')
  for (const said of paid) await ask(talk, said)
  answer = ({ message: said }) => {
    // The line goes down again after the third.
    talk.learn({ ...talk.world, online: said !== paid[2] })
    return told(replyWith({ ...payment, said }))()
  }
  // Of 18 told, the first drain gets three answered before the line drops, leaving 15; the second
  // takes the rest.
  for (const left of [15, 0]) {
    talk.learn({ ...talk.world, online: true })
    await drain(talk)
    expect(await queuedQuestions()).toHaveLength(left)
  }
  // Both "chai 20" keep an entry, because deeds are exempt from the removal of repeated questions.
  // An answered entry loses its said mark, so the second answer finds the second entry.
  expect(talk.state.entries.map(({ q, reply }) => reply && q)).toEqual(paid)
  // The server would take the next deed for a correction of the last.
  expect(asked.slice(-paid.length).filter(({ pending }) => pending)).toEqual([])
  expect(isReplaced(talk)).not.toContain(true)
})

it('puts a card right by what waited for the internet, unless that tells of a new deed', async () => {
  const talk = phone()
  answer = ({ message: said }) =>
    told({
      ...replyWith({ ...EXAMPLE_ACTIONS.payment, said }),
      ...(said.startsWith('nahi') && { corrects: true }),
    })()
  await ask(talk, 'Gita ne 500 diye')
  talk.learn({ ...talk.world, online: false })
  for (const said of ['nahi 600', 'Ravi ne 300 diye', 'nahi 400']) await ask(talk, said)
  talk.learn({ ...talk.world, online: true })
  await drain(talk)
  // "nahi 600" stands right behind Gita's card and opens with a no, so that card goes along. "Ravi
  // ne 300 diye" is no correction and goes alone, and "nahi 400" then means Ravi's.
  expect(asked.map(({ pending }) => pending)).toMatchObject([
    undefined,
    { fields: { said: 'Gita ne 500 diye' } },
    undefined,
    { fields: { said: 'Ravi ne 300 diye' } },
  ])
  expect(talk.state.entries.map(({ replaced }) => replaced ?? false)).toEqual([
    true,
    false,
    true,
    false,
  ])

  // The application is started anew before they are answered.
  talk.learn({ ...talk.world, online: false })
  for (const said of ['nahi 700', 'Asha ne 200 diye', 'nahi 250']) await ask(talk, said)
  const anew = phone()
  await ask(anew, 'Metro ne 900 diye')
  await drain(anew)
  // "nahi 700" finds a card of today, which enter drops from the draft, so Metro stays. Asha's
  // card came from the queue like "nahi 250" right behind it, so that one is replaced.
  expect(anew.state.entries.map(({ replaced }) => replaced ?? false)).toEqual([
    false,
    false,
    true,
    false,
  ])
})

it('takes what a question offers along to its answer, which leaves nothing of it to be chosen', async () => {
  const talk = phone()
  const paid = replyWith({ ...EXAMPLE_ACTIONS.payment, said: 'Gita ne der hazaar diye' })
  const offer = { anchorId: '', screenId: '', label: 'Payment', where: '', reply: paid }
  answer = told({ ...paid, kind: 'answer', prepared: null, choices: [offer] })
  await ask(talk, 'Gita ne der hazaar diye')
  answer = told({ ...paid, corrects: true })
  await ask(talk, 'dedh')
  // With no card prepared, the draft is taken from the first choice that carries one, and
  // isOffered tells the server it was only offered.
  expect(asked[1]).toMatchObject({
    pending: { action: 'payment', fields: { said: 'Gita ne der hazaar diye' }, isOffered: true },
  })
  expect(talk.state.entries.map(({ replaced }) => replaced ?? false)).toEqual([true, false])
  expect(talk.state.draft).toMatchObject({ isOffered: false })
})

it('names the button to whoever says "save it", and opens no other screen', async () => {
  const talk = phone()
  answer = told(replyWith(EXAMPLE_ACTIONS.sale))
  await ask(talk, 'Gita ko 2 kilo chini')
  for (const said of ['save karo', 'Save it', 'સેવ કરો', 'बिल सेव कर दो']) {
    await ask(talk, said)
    // No card has reported its button yet, so the label comes from the action of the card that
    // still waits.
    expect(talk.state.entries.at(-1)?.note, said).toContain('“Save bill”')
  }
  // As the card shows it now.
  talk.state.entries[0]!.card.show('Issue bill')
  await ask(talk, 'save karo')
  expect(talk.state.entries.at(-1)?.note).toContain('“Issue bill”')
  expect([asked.length, opened.mock.calls.length, talk.state.isOpen]).toEqual([1, 0, true])
})

it('takes a sum that is given right after a bill for the money of that customer', async () => {
  const talk = phone()
  answer = told(replyWith(EXAMPLE_ACTIONS.sale))
  await ask(talk, 'Gita ko 2 kilo chini')
  // Sets by hand what a saved bill leaves behind: billedBefore needs the saved name on the entry
  // just before.
  talk.patch(talk.state.entries[0]!.id, { saved: { name: 'Gita Stores', queued: false } })
  // An open draft would go along as pending instead of the buyer of the bill.
  talk.set({ draft: null })
  answer = told(replyWith(EXAMPLE_ACTIONS.payment))
  await ask(talk, '60 diye')
  expect(asked[1]).toMatchObject({ pending: { fields: { buyer: 'Gita Stores' } } })
  // The payment that the bill itself offers would be booked beside it.
  expect(talk.state.entries[0]?.replaced).toBe(true)
})
