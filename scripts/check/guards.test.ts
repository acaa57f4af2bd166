/*
 * Feeds small made-up sources to the checks of texts, refusals, phone code and settings, and
 * compares the faults that come back. Each source is a path with a text, and the path counts as
 * much as the text: by it a check knows a table of Hindi or Gujarati, a file for the web alone, a
 * desk of the server or a setting's own form. Most tests compare the whole list with `toEqual`, so
 * they hold the order of the faults and also the silence about lines that are right. Only the
 * tables `hi` and `gu` are shared, by the first two tests.
 */
import { expect, it } from 'vitest'
import { checkPhone } from './phone'
import { checkRefusals } from './refusals'
import { checkSettings } from './settings'
import { sourceOf } from './sources'
import { checkTexts, translatedTexts } from './texts'

/**
 * `Left` is wrong on purpose: its English has no value, while the Hindi expects {0}. `{0} of {1}`
 * turns its values round and is right, since only the order differs.
 */
const hi = sourceOf(
  'src/a/texts/hi.ts',
  `export const hi = { Save: 'सहेजें', '{0} of {1}': '{1} में से {0}', Open: 'खोलें', Left: '{0} बाकी' }`,
)
/**
 * `Open` is left out here, so that one text has Hindi and no Gujarati.
 */
const gu = sourceOf(
  'src/a/texts/gu.ts',
  `export const gu = { Save: 'સાચવો', '{0} of {1}': '{1} માંથી {0}', Left: 'બાકી' }`,
)

it('names every text that someone would read in the wrong language', () => {
  // Both branches of the condition are read: `Save` is known and `Close` is not. A template with a
  // value in it cannot be looked up, but 'A ' + 'b' is constant and is looked up as “A b”. The
  // lone dash has no letters and needs no translation.
  const screen = sourceOf(
    'src/a/A.ts',
    "tr(done ? 'Save' : 'Close'); trf('{0} of {1}', 1, 2); tr(`${n} left`); trk('A ' + 'b'); tr('–')",
  )
  // A second area gives `Save` another Hindi word, which sets one English text against two
  // translations.
  const again = sourceOf('src/b/texts/hi.ts', `export const hi = { Save: 'रखें' }`)
  const faults = checkTexts([hi, gu, screen, again]).join('\n')
  expect(faults.split('\n')).toEqual([
    expect.stringContaining('“Left” has other {…}'),
    expect.stringContaining('“Save” is “रखें” here and “सहेजें” in src/a/texts/hi.ts'),
    expect.stringContaining('“Open” has no Gujarati'),
    expect.stringContaining('“Close” has no Hindi'),
    expect.stringContaining('put together before tr()'),
    expect.stringContaining('“A b” has no Hindi'),
  ])
})

it('reads what the guide says of an area', () => {
  const guide = sourceOf(
    'src/a/guide.ts',
    `export const aGuide = {
      screens: [{ id: 'a', title: 'Rooms', about: 'Save', anchors: [button('a.b', 'Save', 'Keeps it', 'rakho')] }],
      topics: [{ say: ['Press [[Save]], then [[Print]]', '', '', ''] }],
    }`,
  )
  // The shared tables have faults of their own, such as `Left`, so only those of the guide are
  // kept. `Save` is known and passes, both as `about` and inside [[…]]. The id 'a.b' and the
  // search word 'rakho' are not asked for either.
  expect(checkTexts([hi, gu, guide]).filter((fault) => fault.startsWith('src/a/guide.ts'))).toEqual(
    [
      expect.stringContaining('“Rooms” has no Hindi'),
      expect.stringContaining('“Keeps it” has no Hindi'),
      expect.stringContaining('“Print” has no Hindi'),
    ],
  )
})

it('hears what a shopkeeper would stumble over', () => {
  const table = (lang: string, rows: string) =>
    sourceOf(`src/a/texts/${lang}.ts`, `export const ${lang} = { ${rows} }`)
  // Some rows are here to stay unreported: `Bill` and `Bills` may share “बिल”, and so may
  // 'sheet|Pay', whose part before the bar sets it apart. “GST બિલ” has the space after Latin
  // letters that “GSTનો” lacks.
  const faults = checkTexts([
    table('hi', `Hold: 'रोके हुए', Bill: 'बिल', Bills: 'बिल', Pay: 'बिल', 'sheet|Pay': 'बिल'`),
    table('gu', `Hold: 'GSTનો', Bill: 'બિલ', Bills: 'GST બિલ', Pay: 'Pay કરો', 'sheet|Pay': 'લો'`),
  ])
  expect(faults).toEqual([
    expect.stringContaining('here people say होल्ड'),
    expect.stringContaining('a space after Latin letters'),
    expect.stringContaining('leaves Pay in Latin letters'),
    expect.stringContaining('“Pay” and “Bill” are both “बिल”'),
  ])
})

it('follows every signpost through the menu, in each language', () => {
  const table = (lang: string, rows: string) =>
    sourceOf(`src/a/texts/${lang}.ts`, `export const ${lang} = { ${rows} }`)
  const texts = ['Menu › Modules', 'Menu › Staff', 'On the desktop'] as const
  // `Menu › Modules` is right in Hindi, but its Gujarati leads to “લોકો” instead of “મોડ્યુલ”.
  // `Staff` begins with no title of the menu, so `wrongPlaces` reports it once and goes on before
  // it compares the languages.
  const faults = checkTexts([
    table(
      'hi',
      `'Modules': 'मॉड्यूल', '${texts[0]}': 'मेनू › मॉड्यूल', '${texts[1]}': 'मेनू › लोग', '${texts[2]}': 'वहाँ'`,
    ),
    table(
      'gu',
      `'Modules': 'મોડ્યુલ', '${texts[0]}': 'મેનુ › લોકો', '${texts[1]}': 'મેનુ › લોકો', '${texts[2]}': 'ત્યાં'`,
    ),
  ])
  // Each fault is looked for by itself, not as a whole list, because one wrong signpost can be
  // reported by more than one rule: `wrongNames` also reads the name after ›.
  for (const fault of [
    'does not lead by “મેનુ › મોડ્યુલ”',
    '“Menu › Staff” sends to a place that no menu has',
    '“On the desktop” sends to a place that there is not',
  ]) {
    expect(faults).toContainEqual(expect.stringContaining(fault))
  }
  // The right way in Hindi must be named in no fault, neither as the wrong text nor as the one
  // expected.
  expect(faults.join()).not.toContain('मेनू › मॉड्यूल')
})

it('names what the server says that would be read in English', () => {
  // Beside the faults stand the things to pass over: `problem` is a variable and says no words
  // itself, the SQL is no sentence, and what is inside `seed` or `deliver()` reaches no screen of
  // the shop. The dollar signs are escaped so that the templates belong to the source under test
  // and are not filled in here.
  const server = sourceOf(
    'server/areas/desks/mandi/a.ts',
    `refuse(409, 'A', old ? 'Too old.' : \`\${n} is too old.\`); shop.records('tag', 'Tag'); refuse(400, 'B', problem)
    area({ answers: {}, deeds: { 'sold a lot': ['POST /lots'], 'took it back': [] } })
    const answer = { reason: \`Only \${n} are left.\`, sql: 'SELECT a FROM b.', seed: { note: 'Call me later.' } }
    deliver(to, 'Your code is here.'); z.string().regex(/x/, 'No code')`,
  )
  // '{0} is too old.' is translated but stands outside `fromServer`, and is still reported: a text
  // with values is found again by its fixed words. 'Too old.' has no value, so any table will do
  // for it.
  const texts = sourceOf(
    'src/a/texts/hi.ts',
    `export const hi = { 'Too old.': '…', '{0} is too old.': '…' }
    export const fromServer = { 'sold a lot': '…' }`,
  )
  // Whole sentences are collected first, then the calls in their order, which is why “Only {0} are
  // left.” comes before “Tag not found”. “{0} is too old.” is met both ways and reported once per
  // file. The first line also needs the folder src/desks/mandi to exist on the disk, seen from
  // where the tests run; otherwise `textsFor` names no desk.
  expect(checkRefusals([server], translatedTexts([texts]))).toEqual([
    expect.stringContaining('add “{0} is too old.” to what is `fromServer` in src/desks/mandi/'),
    expect.stringContaining('add “Only {0} are left.”'),
    expect.stringContaining('add “Tag not found”'),
    expect.stringContaining('add “took it back”'),
    expect.stringContaining('add “No code”'),
  ])
})

it('finds what stops a phone and not a browser', () => {
  const text = `export const A = () => <View>
    {n && <B />}
    {on && <B />}
    {tr('Save')}
    <Text>{n} {tr('Save')}</Text>
    <Text>Save</Text>
    {process.env.HOME}
    {process.env.EXPO_PUBLIC_HOME}
  </View>`
  // Stands in for the linter, which knows the types: only the `n` of the second line is marked as
  // a number. `on && <B />` has the same shape and passes, because its offset is not in the map.
  const numbers = new Map([['src/a/A.tsx', [text.indexOf('n && <B')]]])
  expect(checkPhone([sourceOf('src/a/A.tsx', text)], numbers).toSorted()).toEqual([
    expect.stringMatching(/:2:6 a 0 would be drawn/),
    expect.stringMatching(/:4:5 text outside a Text/),
    expect.stringMatching(/:6:11 text that does not pass tr/),
    expect.stringMatching(/:7:6 the phone has no process/),
  ])
})

it.each([
  ['[3, 1].toSorted()', /:1:8 phones have no toSorted/],
  ["list?.['toSorted']()", /phones have no toSorted/],
  ['Array.fromAsync(rows)', /Array.fromAsync/],
  ['RegExp.escape(text)', /RegExp.escape/],
  ['new Intl.PluralRules()', /Intl.PluralRules/],
  ['/[\\p{L}--a]/v', /flag v/],
])('refuses %s, which no phone has', (text, fault) => {
  // The same text is tried under two endings. As `.ts` it must give exactly one fault; as
  // `.web.ts` it must give none, because `checkPhone` skips the engine for files that only a
  // browser or Node runs.
  const sources = (end: string) => [sourceOf(`src/a/a${end}`, text)]
  expect(checkPhone(sources('.ts'), new Map())).toEqual([expect.stringMatching(fault)])
  expect(checkPhone(sources('.web.ts'), new Map())).toEqual([])
})

// `rows` holds the Hindi table, then the Gujarati one, and `says` is all that may be reported. So
// the right rows count too: the Gujarati for “Pay now” contains “આપો” and passes, and “खाने का
// बिल” has the word for a meal but is excused by its English, `Food bill`.
it.each([
  {
    fault: 'a plain word with a second meaning',
    rows: [`Billed: 'रकम', 'sale|Billed': 'बिल बना'`, `Billed: 'રકમ', 'sale|Billed': 'બિલ બન્યું'`],
    screen: "tr('Billed')",
    says: ["src/a/A.ts:1:1 “Billed” has a second meaning: say trc('…', 'Billed')"],
  },
  {
    fault: 'guidance to a button that is called something else',
    rows: [
      `Pay: 'दें', 'Open Purchases → Pay now': 'खरीद → भुगतान'`,
      `Pay: 'આપો', 'Open Purchases → Pay now': 'ખરીદી → આપો'`,
    ],
    says: ['sends to “Pay”, which is called “दें”'],
  },
  {
    fault: 'a second word for one noun',
    rows: [`'New price list': 'नई दाम सूची'`, `'New price list': 'નવી ભાવ યાદી'`],
    says: ['here people say रेट लिस्ट'],
  },
  {
    fault: 'a meal for a box',
    rows: [
      `'Empty box': 'खाली खाना', 'Food bill': 'खाने का बिल'`,
      `'Empty box': 'ખાલી ખાનું', 'Food bill': 'જમવાનું બિલ'`,
    ],
    says: ['“खाली खाना”: a box is a फ़ील्ड'],
  },
])('catches $fault', ({ rows, screen = '', says }) => {
  const tables = ['hi', 'gu'].map((lang, i) =>
    sourceOf(`src/a/texts/${lang}.ts`, `export const ${lang} = { ${rows[i]} }`),
  )
  expect(checkTexts([...tables, sourceOf('src/a/A.ts', screen)])).toEqual(
    says.map((fault) => expect.stringContaining(fault)),
  )
})

it('finds the setting that can be saved and that nothing obeys', () => {
  // Five settings, two of them obeyed by nothing. `loud` is read only inside the store itself,
  // which does not count. `slow` is read there too, but through the exported `isSlow`, which
  // another file calls.
  const store = `export const START = { quiet: true, loud: true, slow: true, 'a.b': true, 'a.c': true }
    const told = ({ loud }) => loud
    export const isSlow = (shop) => kept(shop).slow`
  // The form and the texts lie under `own`, so what they mention proves nothing, and 'a.c' stays a
  // fault. Only ring.ts counts: it reads `quiet` as a property, `slow` through `isSlow`, and 'a.b'
  // as a string.
  const sources = [
    sourceOf('server/core/alarms.ts', store),
    sourceOf('src/alarms/Form.tsx', 'draw(now.quiet, now.loud, now.slow)'),
    sourceOf('server/core/ring.ts', "if (of(shop).quiet || isSlow(shop) || has('a.b')) wait()"),
    sourceOf('src/alarms/texts/hi.ts', "export const hi = { x: now.loud, y: 'a.c' }"),
  ]
  const alarms = {
    name: 'the alarm',
    keys: ['quiet', 'loud', 'slow', 'a.b', 'a.c'],
    store: 'server/core/alarms.ts',
    own: /^src\/alarms\//,
  }
  expect(checkSettings(sources, [alarms])).toEqual([
    expect.stringContaining('“loud”'),
    expect.stringContaining('“a.c”'),
  ])
  // A table that moved away is not taken for one without faults.
  expect(checkSettings(sources, [{ ...alarms, store: 'server/core/gone.ts' }])).toHaveLength(1)
})
