/*
 * Fills a database with 100,000 items, then types six searches letter by letter and asks three
 * searches in memory and SQLite's LIKE for each beginning. Every beginning is first answered in
 * full by all four, and a difference in items or order stops the run; only then are they timed
 * with a limit. LIKE reads the same file through a second connection. The exit code is 1 if, for
 * any key, the slowest of the three is less than 100 times faster than LIKE.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { listSearch } from '../src/masters/items/list/listSearch'
import { itemSearch } from '../src/sell/bill/pickers/itemSearch'
import { searchHits } from '../src/sell/till/rules/searchHits'
import { eq, sortBy } from '../src/store/clauses'
import { openSqlite } from '../src/store/drivers/sqlite.node.js'
import { openDatabase } from '../src/store/openDatabase'
import { median } from './lib/median'

// What a key costs that searches a shop of 100,000 items: in the list of items, in the item picker of a
// bill and at the till, the first items that fit, by name. SQLite's LIKE is asked for as many as the
// picker, in the table in which the application keeps them.
const PICKED = 60
/**
 * The till is asked for more than the 60 of the others, so its times include the longer answer.
 */
const AT_TILL = 200
const ROUNDS = 15
const WANTED = 100

/**
 * 40 brands, 50 goods and 50 sizes make the 100,000 items; a brand or a good fewer makes the shop
 * smaller than the limit was meant for.
 */
const BRANDS =
  'Amul,Anchor,Bajaj,Britannia,Cadbury,Camlin,Cello,Colgate,Dabur,Dettol,Dove,Everest,Fevicol,Fortune,Godrej,Haldiram,Havells,Himalaya,Kissan,Lijjat,Maggi,Margo,Medimix,Nirma,Nivea,Parachute,Parle,Patanjali,Philips,Pidilite,Prestige,Rin,Saffola,Surf,Syska,Tata,Usha,Vim,Wagh Bakri,Wipro'
const GOODS =
  'Almond Oil,Atta,Baby Powder,Basmati Rice,Besan,Biscuit,Black Pepper,Bulb,Butter,Candle,Cardamom,Chilli Powder,Chocolate,Coconut Oil,Coffee,Cream,Detergent,Dishwash,Face Wash,Floor Cleaner,Ghee,Glue,Gram Dal,Green Tea,Hair Oil,Handwash,Honey,Incense,Jam,Ketchup,Masala,Matches,Milk,Mustard Oil,Namkeen,Noodles,Notebook,Papad,Pen,Pickle,Salt,Shampoo,Shaving Foam,Soap,Sugar,Sunflower Oil,Tea,Toothpaste,Turmeric,Vinegar'
/** Typed letter by letter; nothing in the shop has the last one. */
const SEARCHES = ['parle biscuit 12', 'sugar', 'tea', 'o', '250', 'xerox']

/** Microseconds for one search. */
function time(search: () => unknown, times: number): number {
  // The clock counts milliseconds: 100 searches in 2 ms are 20 µs each. Many runs are timed
  // together because one search may be too short for the clock.
  const start = performance.now()
  for (let i = 0; i < times; i++) search()
  return (1000 * (performance.now() - start)) / times
}

const folder = mkdtempSync(join(tmpdir(), 'bench-'))
try {
  const file = join(folder, 'shop.db')
  const database = openDatabase(openSqlite(file))
  const products = database.collection('products')
  // One write holds all the items. Sizes go from 25 g to 1250 g, so that a number such as 250 is
  // found inside others, too.
  await database.write(() => {
    for (const brand of BRANDS.split(',')) {
      for (const good of GOODS.split(',')) {
        for (let size = 1; size <= 50; size++) {
          products.create({
            name: `${brand} ${good} ${25 * size} g`,
            hsn_code: '3401',
            unit: 'PCS',
          })
        }
      }
    }
  })
  // Sorted by name as the LIKE query is, because the answers are compared place by place further
  // down.
  const items = await products.query(eq('deleted_at', null), sortBy('name')).fetch()
  // Run once, and before any search is timed, so that this preparation is reported by itself. The
  // result is in microseconds, hence the division by 1000 for the message.
  const ready = time(() => itemSearch.follow(items), 1)
  console.log(`${items.length} items are made ready in ${(ready / 1000).toFixed(0)} ms, once.`)

  const plain = new DatabaseSync(file)
  // Words are found in any order.
  const likeAll = (words: readonly string[]) =>
    plain.prepare(
      `SELECT id FROM products WHERE deleted_at IS NULL ${words.map(() => 'AND name LIKE ?').join(' ')}
       ORDER BY name, rowid LIMIT ?`,
    )
  // "tea" becomes "t", "te" and "tea"; the six searches make 33 keys in all.
  const keys = SEARCHES.flatMap((text) => Array.from(text, (_, i) => text.slice(0, i + 1)))
  const measured = keys.map((text) => {
    // Each word becomes a condition of its own: "parle b" asks for names like %parle% and like
    // %b%. The statement is prepared here, outside the timing.
    const words = text.trim().split(' ')
    const like = likeAll(words)
    const theirs = (most: number) => like.all(...words.map((word) => `%${word}%`), most)
    // A limit as high as the number of items cuts nothing off, so this is the full answer that the
    // other three must give.
    const wanted = theirs(items.length)
    for (const found of [
      itemSearch.find(items, text),
      listSearch.find(items, text),
      searchHits(items, text),
    ]) {
      // The same number of items is not enough: each id has to stand at the same place, otherwise
      // a limited search could show other items first.
      if (found.length !== wanted.length || found.some(({ id }, i) => id !== wanted[i]?.['id'])) {
        throw new Error(`“${text}” finds other items than LIKE`)
      }
    }
    // In turns, so that a busy machine slows all.
    const rounds = Array.from({ length: ROUNDS }, () => ({
      picker: time(() => itemSearch.find(items, text, { most: PICKED }), 100),
      list: time(() => listSearch.find(items, text, { most: PICKED }), 100),
      till: time(() => searchHits(items, text, { most: AT_TILL }), 100),
      like: time(() => theirs(PICKED), 1),
    }))
    const middle = (of: (round: (typeof rounds)[number]) => number) =>
      Math.round(median(rounds.map(of)))
    // The ratio is taken within each round and against the slowest of the three: LIKE at 20,000 µs
    // beside 100, 120 and 160 µs is 125 times. The median of these ratios need not equal the ratio
    // of the medians in the other columns.
    return {
      typed: text,
      fit: wanted.length,
      'picker µs': middle(({ picker }) => picker),
      'list µs': middle(({ list }) => list),
      'till µs': middle(({ till }) => till),
      'LIKE µs': middle((round) => round.like),
      'times faster': middle(
        (round) => round.like / Math.max(round.picker, round.list, round.till),
      ),
    }
  })
  console.table(measured)
  // One slow key is enough to fail, however fast the rest are. The ratios are already rounded to
  // whole numbers here.
  if (measured.some((row) => row['times faster'] < WANTED)) {
    console.log(`At least ${WANTED} times was agreed for every key.`)
    process.exitCode = 1
  }
} finally {
  rmSync(folder, { recursive: true })
}
// Ends the process with the exit code set above, even if something such as the open database would
// still keep it alive.
process.exit()
