/*
 * Checks the indexed search of `ItemFinder` against a plain reading of every name, which is slow
 * but easy to trust as the expected answer. The index may only narrow down which items are looked
 * at, so both must agree in content and in order. Further tests cover the order of words, the two
 * scripts, and one finder that is handed changed lists one after another.
 */
import { expect, test } from 'vitest'
import { ItemFinder } from './ItemFinder'

/**
 * `ItemFinder` takes only items that have `autoPart`, as it reads part numbers from there; null
 * keeps these tests to names.
 */
interface Item {
  name: string
  autoPart: null
}

const itemOf = (name: string): Item => ({ name, autoPart: null })
/**
 * Gives a new finder with nothing prepared, so a test that calls it for each search never meets an
 * index left by an earlier one.
 */
const open = () => new ItemFinder<Item>(({ name }) => ({ names: [name] }))

/** Every name of three letters out of these, beyond one word of bits. */
const LETTERS = ['a', 'B', '1', ' ', 'ચ', 'é']
/**
 * Six signs in three places give 6 × 6 × 6 = 216 names. At 32 bits a word, the rows of
 * `LetterPairs` need 7 words, the last one partly filled, so the steps from word to word are
 * tested too.
 */
const all = LETTERS.flatMap((a) => LETTERS.flatMap((b) => LETTERS.map((c) => itemOf(a + b + c))))

/**
 * The expected answer: each word must be somewhere in the name, in any order and in either case.
 * An empty search splits into one empty word, which every name includes, so the whole list comes
 * back, as from `find`. A double space likewise adds an empty word that rules nothing out.
 */
const byReading = (items: readonly Item[], search: string) =>
  items.filter(({ name }) =>
    search
      .trim()
      .toLowerCase()
      .split(' ')
      .every((word) => name.toLowerCase().includes(word)),
  )

test('finds what reading every name would find, in the order of the list', () => {
  // One finder serves all searches. The list stays the same array, so `follow` returns at once
  // after the index was first built.
  const finder = open()
  // Besides the special cases, each name is sought whole and without its first sign, which is 432
  // searches of three and two signs. Many hold spaces, at the ends or in the middle, so trimming
  // and splitting are covered; 'z' is in no name and must find nothing.
  const searches = ['', ' ', 'z', 'ચ', 'É', ...all.flatMap(({ name }) => [name, name.slice(1)])]
  for (const search of searches) {
    const found = byReading(all, search)
    expect(finder.find(all, search)).toEqual(found)
    // With `most`, the loop in `find` stops at the third hit, so these must be the first three in
    // list order and not just some three.
    expect(finder.find(all, search, { most: 3 })).toEqual(found.slice(0, 3))
  }
})

test('words are found in any order, also where others stand between them', () => {
  const [kurti, saree] = ['Anarkali kurti · M · Rust', 'Rust saree'].map(itemOf)
  const find = (search: string) => open().find([kurti!, saree!], search)
  // The doubled space and the capitals must change nothing. 'rust' alone gives both items in the
  // order of the list, and 'rust shirt' gives none, because one missing word is enough to rule an
  // item out.
  expect(['kurti rust', 'rust  KURTI', 'rust', 'rust shirt'].map(find)).toEqual([
    [kurti],
    [kurti],
    [kurti, saree],
    [],
  ])
})

// A Devanagari search must find a Gujarati name, and the other way round. `ItemFinder` puts names
// and search through the same `searchText`, so the match rests on that step bringing both scripts
// to one form.
test('a name is found in either script', () => {
  const [sugar, ghee] = ['ખાંડ છૂટી', 'शुद्ध घी'].map(itemOf)
  expect(open().find([sugar!, ghee!], 'खांड')).toEqual([sugar])
  expect(open().find([sugar!, ghee!], 'ઘી')).toEqual([ghee])
})

// The finder is kept through the whole test on purpose: each list is compared with the one before
// it, so the order of the lists decides which way `follow` takes.
test('follows a list whose items are renamed, added and taken away', () => {
  const finder = open()
  // Prepares the finder for the unchanged list, so that the next one arrives as a change and not
  // as a first list.
  expect(finder.find(all, 'soap')).toEqual([])
  // `with` returns a copy, so `all` keeps its old name at place 40. The length stays at 216 and
  // one item differs, so only that place is prepared again. Bits of its old name stay set in the
  // index, and the check against the prepared text must keep them from showing up as hits.
  const renamed = all.with(40, itemOf('Soap'))
  // After the rename come three lists of another length, each of which makes `follow` build
  // everything anew: 217 items with all places moved by one, then 175 without places 0 to 40 and
  // so without either soap, then the first 216 again.
  for (const items of [renamed, [itemOf('Dove soap'), ...renamed], renamed.slice(41), all]) {
    // One search for the item that changes, and two for names that stay but move to other places.
    for (const search of ['soap', 'ab', '1']) {
      expect(finder.find(items, search)).toEqual(byReading(items, search))
    }
  }
})
