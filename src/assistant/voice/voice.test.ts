/*
 * Checks the voice rules and the handoff to a bill: when the gate resumes, pauses, cuts and stops,
 * which voice is picked, how text is made ready for speech, and which quantities and prices come
 * out. The gate tests run on a simulated clock, so minutes of sound need no waiting. The last test
 * writes a product to the database before it hands lines over.
 */
import { describe, expect, it } from 'vitest'
import { EXAMPLE_ACTIONS, EXAMPLE_TASKS } from '#/assistant/rules/exampleReplies'
import { serviceKey } from '#/billing/serviceItem'
import type { SpeechVoice } from '#/platform/speech'
import { database, products } from '#/store/database'
import { toVoiceHandoff } from './toVoiceHandoff'
import { speakLines } from './rules/speakLines'
import { pickVoice, speakable, speechChunks } from './rules/speechText'
import { gateStart, gateStep } from './rules/voiceGate'

/** What the gate says, and when, of so many milliseconds at each loudness, heard every 100. */
function listen(...parts: readonly (readonly [ms: number, db: number])[]) {
  let state = gateStart(0)
  let now = 0
  const said: [number, string][] = []
  for (const [ms, db] of parts) {
    // The clock moves on before each step, so the first sample is heard at 100 and a part of 250
    // ms would take three samples. State and clock carry over from part to part.
    for (const end = now + ms; now < end;) {
      now += 100
      const step = gateStep(state, db, now)
      ;({ state } = step)
      if (step.action !== 'none') said.push([now, step.action])
      if (step.action === 'stop') return said
    }
  }
  return said
}

describe('the voice gate', () => {
  const ROOM = -62
  /** Words, with the short gaps that are between them. */
  const speech = (ms: number) =>
    Array.from({ length: ms / 1000 }, () => [[800, -25] as const, [200, ROOM] as const]).flat()

  it('hears when somebody speaks, pauses and has ended', () => {
    expect(listen([60_000, ROOM])).toEqual([[5000, 'stop']])
    // Speech runs from 1000 to 4000, and its last loud sample is at 3800. The gate resumes at the
    // first loud sample, pauses 700 ms after the last one and stops 5000 ms after it; the 200 ms
    // gaps between words cause no pause.
    expect(listen([1000, ROOM], ...speech(3000), [9000, ROOM])).toEqual([
      [1100, 'resume'],
      [4500, 'pause'],
      [8800, 'stop'],
    ])
  })

  it('takes a fan that starts while somebody speaks for no voice', () => {
    // The steady -38 is louder than the room but quieter than the words, and has to end in a pause
    // and a stop as silence does.
    const said = listen([1000, ROOM], ...speech(2000), [20_000, -38])
    expect(said.map(([, action]) => action)).toEqual(['resume', 'pause', 'stop'])
  })

  it('cuts long speech, and listens for five minutes at most', () => {
    const said = listen([1000, ROOM], ...speech(400_000))
    expect(said[1]?.[1]).toBe('cutKeep')
    // The input lasts 401 seconds, so a stop at 300 seconds comes from the gate's own limit and
    // not from silence.
    expect(said.at(-1)).toEqual([300_000, 'stop'])
  })
})

it('picks a voice that is on the device, the best of its language', () => {
  const voice = (id: string, lang: string, local = true): SpeechVoice => ({
    id,
    name: id,
    lang,
    local,
  })
  // The first entry is not on the device and the second writes its tag with an underscore, so
  // taking the first match for Hindi would fail.
  const voices = [
    voice('far', 'hi-IN', false),
    voice('plain', 'hi_IN'),
    voice('Enhanced', 'hi-IN'),
    voice('british', 'en-GB'),
  ]
  expect(pickVoice(voices, 'hi')?.id).toBe('Enhanced')
  expect(pickVoice(voices, 'hl')?.id).toBe('british')
  expect(pickVoice(voices, 'gu')).toBeNull()
})

it('speaks amounts in words and long sentences in parts', () => {
  expect(speakable('"Gita" — ₹ 1,000.50 baki', 'hi')).toBe('Gita, 1000.50 रुपये baki')
  // Without a sentence end the text is cut every 140 characters, which leaves 20 of the 300.
  expect(speechChunks('a'.repeat(300)).map(({ length }) => length)).toEqual([140, 140, 20])
  expect(speechChunks('One. Two! तीन। Four')).toEqual(['One.', 'Two!', 'तीन।', 'Four'])
})

it('tells what stands on a card', () => {
  expect(speakLines(EXAMPLE_ACTIONS.quotation)).toBe('10 Chawal ₹58.')
  expect(speakLines(EXAMPLE_ACTIONS.payment)).toBe('')
  expect(speakLines(EXAMPLE_TASKS.job_status)).toBe('Job Gita Stores. status Ready.')
})

it('hands a service over to the bill with its price, as it does goods', async () => {
  const haircut = { productId: 's-1', name: 'Haircut', unit: 'PCS', isService: true }
  const customer = { match: null, spokenName: null }
  const line = { quantity: '2', spokenItemName: 'baal', spokenUnit: null, match: haircut }
  expect(await toVoiceHandoff({ customer, lines: [line] }, ['150'])).toMatchObject({
    lines: [{ productId: serviceKey('s-1'), qty: '2', price: '150' }],
    unmatched: [],
  })
})

it('hands pieces at the price of a box over as boxes, so that no paise are lost', async () => {
  // A box of 12 costs 10000 paise, or 8.33 a piece after rounding. 24 pieces at 8.33 make 199.92,
  // while two boxes make the full 200; 25 does not divide by 12 and stays in pieces.
  const unitRates = [{ unit: 'BOX', factor: '12', ratePaise: 100_00 }]
  await database.write(() =>
    products.create({ server_id: 'soap', unit: 'PCS', unit_rates: JSON.stringify(unitRates) }),
  )
  const match = { productId: 'soap', name: 'Soap', unit: 'PCS' }
  const handed = async (quantity: string) => {
    const line = { quantity, spokenItemName: 'sabun', spokenUnit: null, match }
    const customer = { match: null, spokenName: null }
    return (await toVoiceHandoff({ customer, lines: [line] }, ['8.33'])).lines
  }
  expect(await handed('24')).toMatchObject([
    { qty: '2', unit: 'BOX', unitFactor: '12', price: '100' },
  ])
  expect(await handed('25')).toMatchObject([{ qty: '25', price: '8.33' }])
})
