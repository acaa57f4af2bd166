/*
 * Prepares the deletion of a customer, a supplier or an item, and hands it on as a proposal.
 * readRecord takes from the words what is meant and of which kind; build looks that name up again,
 * counts the bills that hold the record, and proposes with either that count or a plain request to
 * check.
 */
import type { Shop } from '#server/frame/shop'
import { type Asked, cannot, drafting, propose, say, type Work } from '../Asked'
import { itemNamed, partyNamed } from '../read/byName'
import { textsIn } from '../read/openFields'
import { mentionsIn } from '../read/mentions'
import { runsOf, textOf } from '../read/runs'

type SaidRecord = Partial<Record<'recordType' | 'target', string>>

/** How many bills name it, of customers and of suppliers. */
function billsWith(shop: Shop, id: string): number {
  // The id is sought together with its quotes in the stored JSON text, so that the id 12 is not
  // found inside 123. A bill that names it twice counts once, for rows are counted.
  return (
    shop.row<{ n: number }>(
      `SELECT count(*) AS n FROM records
       WHERE business_id = :business AND kind IN ('invoice', 'purchaseBill') AND instr(data, :id) > 0`,
      { id: `"${id}"` },
    )?.n ?? 0
  )
}

/** What the words name, and whether it is somebody or goods. */
function readRecord({ said, names }: Asked): SaidRecord {
  const isParty = said.has('customer', 'supplier')
  const mentions = mentionsIn(
    said,
    names,
    isParty ? 'party' : said.has('item') ? 'goods' : undefined,
  )
  // The mention with the highest score wins, whatever its place in the sentence.
  const [found] = mentions.toSorted((a, b) => b.score - a.score)
  const [run] = runsOf(said)
  // Nothing known was named: the first run of words goes on as the target, so that build can ask
  // about it by the words that were said.
  if (!found)
    return { target: run && textOf(run.words), recordType: isParty ? 'customer' : undefined }
  const spoken = textOf(said.words.slice(found.at, found.end))
  // A single find is passed on by its first name. With several, the spoken words stay, so that the
  // lookup in build meets the same choice again and can ask which one.
  const [only, ...others] = found.found
  return {
    target: only && others.length === 0 ? only.names[0] : spoken,
    recordType: found.kind === 'goods' ? 'item' : said.has('supplier') ? 'supplier' : 'customer',
  }
}

export const deleteRecord: Work = drafting<SaidRecord>({
  action: 'delete_record',
  boxes: ['catalog.write', 'contacts.delete'],
  read: readRecord,
  opened: (fields) => textsIn(fields, 'recordType', 'target'),
  about: ({ target }) => target,
  build: (asked, { recordType = 'customer', target }) => {
    const isItem = recordType === 'item'
    // The boxes above name both rights; which of them is needed is known only here, once the kind
    // is.
    if (!asked.can(isItem ? 'catalog.write' : 'contacts.delete')) return cannot(asked, 'notAllowed')
    const { one, ask } = isItem ? itemNamed(asked, target) : partyNamed(asked, target)
    const name = one?.names[0]
    const used = one ? billsWith(asked.shop, one.id) : 0
    const told = used > 0 && name ? say(asked, 'inUse', name, used) : say(asked, 'check')
    return propose(asked, ask ?? told, {
      action: 'delete_record',
      need: one ? [] : ['target'],
      recordType,
      target: one && name ? { id: one.id, name } : null,
      spokenTarget: target ?? null,
      inUse: one ? { bills: used } : null,
    })
  },
})
