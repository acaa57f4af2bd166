/*
 * Checks how refill lines are grouped by customer, and how the reminder text picks its medicines
 * and language.
 */
import { expect, it } from 'vitest'
import { groupRefills, joinMedicines, type RefillLine, refillMessageFor } from './refills'

/**
 * Lines belong to the same customer unless more says otherwise, so groups form by default.
 */
const line = (item: string, dueOn: string, more: Partial<RefillLine> = {}): RefillLine => ({
  lineId: `${item} ${dueOn}`,
  contactId: 'kiran',
  customerName: 'Kiran',
  item,
  dueOn,
  ...more,
})

it('writes once to each customer, about what is not done yet', () => {
  const lata = { contactId: 'lata', customerName: 'Lata' }
  // Kiran's first due day comes from the Aspirin that is done, yet the message names just the open
  // medicines. Metformin has no status, which keeps the group OPEN.
  const groups = groupRefills([
    line('Telma', '2026-12-24', { status: 'REMINDED' }),
    line('Insulin', '2026-12-20', { ...lata, status: 'DONE' }),
    line('Metformin', '2026-12-22', { lang: 'hi' }),
    line('Aspirin', '2026-12-21', { status: 'DONE' }),
    line(' Telma ', '2026-12-26'),
  ])
  expect(groups.map(({ name, status, firstDue }) => [name, status, firstDue])).toEqual([
    ['Lata', 'DONE', '2026-12-20'],
    ['Kiran', 'OPEN', '2026-12-21'],
  ])
  const [, kiran] = groups
  // The customer's 'hi' wins over the application's 'gu', and the two spellings of Telma count
  // once.
  expect(refillMessageFor(kiran!, 'Mehta Medical', 'gu')).toBe(
    'नमस्ते Kiran, आपकी Metformin और Telma खत्म होने वाली हो सकती है। क्या हम आपका रिफ़िल तैयार रखें? — Mehta Medical',
  )
  // A language chosen on the card wins over both.
  expect(refillMessageFor(kiran!, 'Mehta Medical', 'gu', 'en')).toContain(
    'your Metformin and Telma',
  )
  const reminded = groupRefills([line('Telma', '2026-12-24', { status: 'REMINDED' })])
  expect(reminded).toMatchObject([{ status: 'REMINDED', lang: null }])
  expect(refillMessageFor(reminded[0]!, 'Mehta Medical', 'gu')).toContain('તમારી Telma પૂરી')
})

// Blank names vanish, repeats merge, and an unsupported language falls back to English.
it.each([
  [['', ' '], 'en', ''],
  [['Telma', 'Telma'], 'hi', 'Telma'],
  [['A', 'B', 'C'], 'gu', 'A, B અને C'],
  [['A', 'B'], 'ta', 'A and B'],
])('joins %j in %s', (names, lang, joined) => {
  expect(joinMedicines(names, lang)).toBe(joined)
})
